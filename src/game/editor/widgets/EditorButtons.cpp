#include "game/editor/widgets/EditorButtons.h"

#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/Controller.h"

namespace game {

EditorTextButton::EditorTextButton(PictureName back, const Rectangle& place, std::string_view text,
                                   TouchFunction touchFunction, double textSize)
    : TextButton(back, Point{place.x, place.y}, text, std::move(touchFunction),
                 {place.width, place.height, textSize, Controller::editorAtlas()}) {}

void EditorBorderedButton::createButtonBack() {
    _back = addChild(
        make<BorderedSquare>(Point{_look.width, _look.height},
                             BorderedSquareLook{.color = _look.color, .alpha = 0.9, .isTouchable = true}));
}

void EditorBorderedButton::createInButtonContent() {
    constexpr double MARGIN = 8;
    _label = addChild(makeTextAround({_look.width / 2, _look.height / 2}, _text, _look.textSize,
                                     {.maxWidth = _look.width - 2 * MARGIN}));
}

void EditorBorderedButton::onButtonTouch() {
    constexpr uint32_t EACH_CHANNEL = 0x7F7F7F;
    TouchButton::onButtonTouch();
    _back->setColor((_look.color >> 1) & EACH_CHANNEL);
}

void EditorBorderedButton::onButtonUnTouch() {
    TouchButton::onButtonUnTouch();
    _back->setColor(_look.color);
}

}  // namespace game

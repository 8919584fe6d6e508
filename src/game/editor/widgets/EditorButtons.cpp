/*
 * Makes the editor's text buttons, on a picture or on a flat square, and pairs of them that step a
 * number. A pair only reports -1 or 1 to its callback and leaves the number to whoever gave it.
 * The flat button fills in the hooks of TouchButton: they make its back and its label, and
 * recolour the back on press and release.
 */
#include "game/editor/widgets/EditorButtons.h"

#include "game/kit/texts/TextUtil.h"

namespace game {

EditorTextButton::EditorTextButton(PictureName back, const Rectangle& place, std::string_view text,
                                   TouchFunction touchFunction, double textSize)
    : TextButton(back, Point{place.x, place.y}, text, std::move(touchFunction),
                 {place.width, place.height, textSize, Controller::editorAtlas()}) {}

void addStepButtons(View& panel, const StepButtons& steps, const Callback<int>& change) {
    for (const int step : {-1, 1}) {
        const std::string_view sign = step > 0 ? "+" : "-";
        const auto [x, y] = step > 0 ? steps.plus : steps.minus;
        // `change` and `step` are captured by value, as the buttons outlive this call.
        auto* button = panel.addChild(
            make<EditorTextButton>(editorArt::editorBtn2, Rectangle{x, y, steps.size, steps.size}, sign,
                                   on(&panel, [change, step] { change(step); }), 0.7 * steps.size));
        button->setName(join(steps.name, ' ', sign));
        if (steps.countsOn) panel.every(1. / 60, on<&TouchButton::step>(button));
    }
}

void EditorBorderedButton::createButtonBack() {
    // A BorderedSquare lets touches through unless told otherwise; the back of a button has to
    // catch them.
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
    // The shift halves all three channels at once, and the mask clears the bit that each would
    // push into the top of the next. 0x1F2433 becomes 0x0F1219.
    _back->setColor((_look.color >> 1) & EACH_CHANNEL);
}

void EditorBorderedButton::onButtonUnTouch() {
    TouchButton::onButtonUnTouch();
    _back->setColor(_look.color);
}

}  // namespace game

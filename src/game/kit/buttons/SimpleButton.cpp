#include "game/kit/buttons/SimpleButton.h"

#include "game/kit/buttons/press/TouchEffectProcessor.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/ui.h"

namespace game {

SimpleButton::SimpleButton(std::optional<Point> pos, std::string_view txt, TouchFunction touchFunction,
                           double width, double height, std::string_view skipCornerPlace)
    : TouchButton(ui::blackBack, {}, pos, std::move(touchFunction), nullptr, false),
      _txt(txt),
      _width(width),
      _height(height),
      _isRight(skipCornerPlace.ends_with("_right")) {}

void SimpleButton::createButtonBack() {
    TouchButton::createButtonBack();
    backImage->setSize(_width, _height);
    backImage->setAlpha(0);
}

void SimpleButton::createInButtonContent() {
    SmartTextField* label = addChild(makeText(_txt, 58, {.maxWidth = 500}));
    label->alignPivot();
    const double margin = label->width() / 2;
    label->setPosition(_isRight ? _width - margin : margin, _height / 2);
    setTouchEffectProcessor(
        make<TouchEffectProcessor>(label, PressStrength{0.86, 0.17})->setUseDefaultOrigin(true));
}

}  // namespace game

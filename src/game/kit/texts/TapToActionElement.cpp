#include "game/kit/texts/TapToActionElement.h"

#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void TapToActionElement::build() {
    View::build();
    createContent();
    const double width = DeviceInfo::isPhone() ? _textWidth + 100 : _textWidth;
    _text = content()->addChild(
        makeText(_label, 72, {.align = Align::CENTER, .maxWidth = width, .checkGlyphs = true}));
    _text->alignPivot();
    _text->setAlpha(0);
    globalClock()->tween(_text, 0.5).to(ALPHA, _maxAlpha).onComplete(on<&TapToActionElement::pulse>(this));
}

void TapToActionElement::pulse() { globalClock()->tween(_text, 0.8).to(ALPHA, 0.3).repeat(0, true); }

void TapToActionElement::setContentPosition(Point position) {
    content()->setPosition(position.x, position.y - _text->height() / 2);
}

}  // namespace game

/*
 * Lays an unseen button over the whole screen and takes the back key, and leads both to onTap.
 * That dispatches onTapTouched only while the text exists and is visible, so hiding the text is
 * enough to silence both. onStart has to come before createTapTextOrSetVisible, which hands its
 * touch effect to the button.
 */
#include "game/rewards/effect/TapToActionController.h"

#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TapToActionElement.h"
#include "game/kit/views/Transform.h"
#include "game/names/ui.h"

namespace game {

void TapToActionController::onStart() {
    _button = own(ButtonUtil::createButton(ui::blackBack, {}, {}, on<&TapToActionController::onTap>(this),
                                           nullptr, false));
    _container->addChild(_button)->setAlpha(0);
    Transform::stretchToScreen(_button);
    takeBackKey();
}

void TapToActionController::takeBackKey() {
    AndroidBackButton::getInstance()->addBackButtonCurrentAction(tied([this] {
        takeBackKey();  // an action is good for one press, and no later one is meant for what lies below
        onTap();
    }));
}

void TapToActionController::createTapTextOrSetVisible() {
    // The text is made once; later calls only show it again.
    if (_text) return _text->content()->setVisible(true);
    const Point usual{DeviceInfo::stageWidth() / 2, bannerTop() - 300};
    _text = own(make<TapToActionElement>(_label, 620, 0.85));
    _text->setContentPosition(_position.value_or(usual));
    _container->addChild(_text->content());
    // The button has an alpha of 0, so the effect of a touch is given to the text instead.
    _button->setTouchEffectProcessor(TouchEffectFactory::createGeneralTouchEffectProcessor(_text->content()));
}

void TapToActionController::hideTapText() {
    if (_text) _text->content()->setVisible(false);
}

void TapToActionController::onTap() {
    if (_text && _text->content()->isVisible()) onTapTouched.dispatch();
}

void TapToActionController::dispose() {
    // takeBackKey registers anew at each press, so an action is still waiting when the controller
    // goes.
    AndroidBackButton::getInstance()->removeBackButtonCurrentAction(this);
    BaseViewController::dispose();
}

}  // namespace game

#include "game/kit/dialogs/Dialog.h"

#include "engine/anim/Tween.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/TransitionsTesk.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double SHADOW_TIME = 0.25;

}  // namespace

void showDialog(const Object* owner, Dialog* dialog) { app()->screenManager->showDialog(owner, dialog); }

void Dialog::createContent(Group*, std::optional<Point>) {
    _content = _controls = make<LockableGroup>();
    _content->setView(this);
}

Group* Dialog::preferredLayer() const { return appLayers()->dialog; }

// ---- coming and going

void Dialog::open() {
    _isOpened = true;
    takeBackKey();
    onOpened();
}

void Dialog::onClose() {
    if (isLocked()) return;
    playSound(ClickS);
    startDestroy();
}

bool Dialog::beginToClose() {
    if (isClosing()) return false;
    _closing = lock();
    startDestroyEvent.dispatch();
    return true;
}

void Dialog::startDestroy() {
    if (!beginToClose()) return;
    setAndroidBackButtonAction({});
    playPopupCloseSound();
    fadeBlackBack(0);
    tweenPanelOut();
}

void Dialog::playPopupCloseSound() { playSound(PopupCloseS); }

void Dialog::onRemove() {
    removeEvent.dispatch();
    removeEvent.removeAllListeners();
}

void Dialog::destroy() {
    startDestroyEvent.destroy();
    removeEvent.removeAllListeners();  // whoever is still to be told needs to know which dialog it was
    QuickView::destroy();
}

// ---- the dark ground

void Dialog::createBlackBack() {
    _blackBack = ImageUtil::createNewImage(uiAtlas(), ui::blackBackReal, {.touchable = true});
    content()->addChild(_blackBack);
    _blackBack->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    _blackBack->setAlpha(0);
    setHasShadow(_hasShadow);
}

void Dialog::setHasShadow(bool hasShadow) {
    _hasShadow = hasShadow;
    if (!isClosing()) fadeBlackBack(hasShadow ? backShadowAlpha() : 0);
}

void Dialog::fadeBlackBack(double alpha) {
    if (!_blackBack) return;
    globalClock()->removeTweens(_blackBack);
    if (_blackBack->alpha() == alpha) return;
    Tween& fade = tween(_blackBack, SHADOW_TIME).to(ALPHA, alpha);
    if (alpha == 0) fade.ease(TransitionsTesk::linger);
}

// ---- the back key

void Dialog::setAndroidBackButtonAction(Callback<> action) {
    _backKeyAction = std::move(action);
    takeBackKey();
}

void Dialog::takeBackKey() {
    if (_backKeyAction && _isOpened)
        AndroidBackButton::getInstance()->addBackButtonCurrentAction(
            on<&Dialog::onBackKey>(this), preferredLayer() == appLayers()->superDialog);
    else
        AndroidBackButton::getInstance()->removeBackButtonCurrentAction(this);
}

void Dialog::onBackKey() {
    takeBackKey();  // the key forgets an action that it has run, but the dialog may stay
    _backKeyAction();
}

}  // namespace game

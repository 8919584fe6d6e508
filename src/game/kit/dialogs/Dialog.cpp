#include "game/kit/dialogs/Dialog.h"

#include "engine/anim/Tween.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/SoundManager.h"
#include "game/mobile/AdManager.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr double TIME = 0.5, SHADOW_TIME = TIME / 2, DELAY = 0.1;
constexpr double FREE_AT_EDGES = 60;

}  // namespace

Group* Dialog::preferredLayer() const { return appLayers()->dialog; }

// ---- its place

void Dialog::setSize(double width, double height) {
    _dWidth = width;
    _dHeight = height;
}

void Dialog::updateDialogPositionAfterCreation() {
    const double margin = Y_MARGIN + _userPanelHeight;
    const double adverts = Config::CONFIG().paid ? 0 : app()->ads->adHeight();
    _panel->setPosition((DeviceInfo::stageWidth() - _dWidth) / 2,
                        (DeviceInfo::stageHeight() - _dHeight - margin - adverts) / 2);
    const double room = DeviceInfo::stageHeight() - margin - FREE_AT_EDGES -
                        (app()->ads->isBottomAds ? app()->ads->adHeight() : 0);
    if (_panel->height() > room) _panel->setHeight(room);
}

void Dialog::adaptDialogSize(double extraSize1, double extraSize2) {
    const double scale = DeviceInfo::isPhone() ? _iPhoneScale : 1;
    double y = (DeviceInfo::stageHeight() - (_dHeight + extraSize1) * scale - extraSize2) / 2;
    if (DeviceInfo::isPhone()) {
        _panel->setScale(scale);
        _panel->setX(std::trunc((DeviceInfo::stageWidth() - _dWidth * scale) / 2));
    } else {
        y = std::max(y, _heroHeight);
    }
    _panel->setY(y);
}

// ---- the dark ground

void Dialog::setHasShadow(bool hasShadow) {
    _hasShadow = hasShadow;
    if (!_isClosing) fadeBlackBack(hasShadow ? backShadowAlpha() : 0);
}

void Dialog::fadeBlackBack(double alpha) {
    if (!_blackBack) return;
    globalClock()->removeTweens(_blackBack);
    if (_blackBack->alpha() != alpha) globalClock()->tween(_blackBack, SHADOW_TIME).to(ALPHA, alpha);
}

// ---- coming and going

void Dialog::tweenDialog() {
    _isResponsive = false;
    _tweenInProgress = true;
    playPopShowSound();
    const double y = _panel->y();
    _panel->setY(-_panel->height());
    globalClock()
        ->tween(_panel, TIME)
        .to(Y, y)
        .ease("easeOutBack")
        .onComplete(on<&Dialog::onDialogShowEnd>(this));
}

void Dialog::onDialogShowEnd() {
    _tweenInProgress = false;
    _isResponsive = !_isClosing;
}

void Dialog::onClose() {
    if (_isClosing) return;
    app()->snd->playSound(ClickS);
    startDestroy();
}

void Dialog::startDestroy() {
    if (std::exchange(_isClosing, true)) return;
    _isResponsive = false;
    if (_closeBtn) _closeBtn->removeListener();
    setAndroidBackButtonAction({});
    playPopupCloseSound();
    startDestroyEvent.dispatch();
    removeBlackBack();
    slideHeroOut();
    tweenPanelOut();
}

void Dialog::removeBlackBack() { fadeBlackBack(0); }

void Dialog::tweenPanelOut() {
    if (!_panel) return onRemove();
    globalClock()
        ->tween(_panel, TIME)
        .to(Y, -_panel->height())
        .delay(DELAY)
        .ease("easeInBack")
        .onComplete(on<&Dialog::onRemove>(this));
}

void Dialog::onRemove() {
    _isResponsive = false;
    removeEvent.dispatch();
    removeEvent.removeAllListeners();
}

void Dialog::destroy() {
    _isResponsive = false;
    startDestroyEvent.destroy();
    removeEvent.removeAllListeners();  // whoever is still to be told needs to know which dialog it was
    stopListeningToFriends();
    for (const auto& view : std::exchange(_dialogTaskViews, {})) view->destroy();
    removeScrollingContent();
    QuickView::destroy();
}

void Dialog::playPopShowSound() { app()->snd->playSound(PopupOpenS); }
void Dialog::playPopupCloseSound() { app()->snd->playSound(PopupCloseS); }

// ---- the back key

void Dialog::setAndroidBackButtonAction(Callback<> action) {
    _backKeyAction = std::move(action);
    if (_backKeyAction)
        AndroidBackButton::getInstance()->addBackButtonCurrentAction(on<&Dialog::runBackKeyAction>(this));
    else
        AndroidBackButton::getInstance()->removeBackButtonCurrentAction(this);
}

}  // namespace game

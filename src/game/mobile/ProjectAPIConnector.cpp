/*
 * Answers the back key when nothing else has, and runs the notice about the privacy policy, one at
 * a time, passing its completion on as an event.
 */
#include "game/mobile/ProjectAPIConnector.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/AndroidExitDialog.h"
#include "game/mobile/privacy/PrivacyPolicyDialogController.h"

namespace game {

namespace {

/// A press that comes while a dialog is on its way out was still meant for that dialog.
bool mayAskToExit(const Screen& screen) {
    // A second press must not stack another exit dialog on the first.
    return !screen.isHaveDialogByClass<AndroidExitDialog>() &&
           std::ranges::none_of(screen.dialogs(), &Dialog::isClosing);
}

}  // namespace

void ProjectAPIConnector::listenToBackKey() {
    AndroidBackButton::getInstance()->unansweredEvent.addListener(
        on<&ProjectAPIConnector::handleAndroidBackButton>(this));
}

// A level in play comes first: it is paused, and the question about leaving is asked only outside
// it.
void ProjectAPIConnector::handleAndroidBackButton() {
    if (loc())
        loc()->onPauseGame("android_bb");
    else if (Screen* screen = app()->screenManager->currentScreen; screen && mayAskToExit(*screen))
        showDialog<AndroidExitDialog>(screen);
}

void ProjectAPIConnector::showProjectPrivacyPolicyDialog() {
    // A call while the notice is open changes nothing, so its listeners are added once.
    if (_notice) return;
    _notice = make<PrivacyPolicyDialogController>();
    _notice->accepted.addListener(on<&ProjectAPIConnector::onNoticeAccepted>(this));
    _notice->completed().addListener(on<&ProjectAPIConnector::onNoticeCompleted>(this));
    _notice->start();
}

void ProjectAPIConnector::onNoticeCompleted() {
    // Emptied before the event goes out, so a listener that asks for the notice again gets a new
    // one.
    std::exchange(_notice, nullptr)->dispose();
    projectPrivacyPolicyCompleted.dispatch();
}

}  // namespace game

/*
 * Answers the back button and shows the privacy notice. The notice is held from its start until it
 * is completed, and completion is then passed on to this object's own listeners.
 */
#include "game/start/ProjectAPIConnector.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/menu/AndroidExitDialog.h"
#include "game/profile/privacy/PrivacyPolicyDialogController.h"

namespace game {

void ProjectAPIConnector::handleAndroidBackButton(const Callback<>& action) {
    const auto* app = Application::instance();
    // Ignored before there is a gateLib and while screens change. Otherwise the first that applies
    // takes it: the given action, a pause of the running level, or the exit dialog if none is
    // open.
    if (!app->gateLib || app->screenManager->isChangingProcess()) return;
    if (action)
        action();
    else if (GameLocation* level = GameLocation::instance())
        level->onPauseGame("android_bb");
    else if (Screen* screen = app->screenManager->currentScreen;
             screen && !screen->isHaveDialogByClass<AndroidExitDialog>())
        showDialog<AndroidExitDialog>(screen);
}

void ProjectAPIConnector::showProjectPrivacyPolicyDialog() {
    // One notice at a time; a second request joins the one that is open.
    if (_notice) return;
    _notice = make<PrivacyPolicyDialogController>();
    _notice->accepted.addListener(on<&ProjectAPIConnector::onNoticeAccepted>(this));
    _notice->completed().addListener(on<&ProjectAPIConnector::onNoticeCompleted>(this));
    _notice->start();
}

void ProjectAPIConnector::onNoticeCompleted() {
    // Emptied before the listeners are told, so that one of them may ask for a new notice.
    std::exchange(_notice, nullptr)->dispose();
    projectPrivacyPolicyCompleted.dispatch();
}

}  // namespace game

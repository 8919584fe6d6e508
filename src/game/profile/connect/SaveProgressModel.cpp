/*
 * Runs each account action as a chain of events under a cover that blocks the game. Leaving an
 * account first syncs the diamonds, and the action remembered in _pendingAction tells the answer
 * which account to leave. The steps on the device's account all end in endAppleAction, which
 * removes the listeners and the cover before it shows the notice.
 */
#include "game/profile/connect/SaveProgressModel.h"

#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/friends/ConnectNotices.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/screens/GameBlocker.h"

namespace game {

void SaveProgressModel::leaveAfterSync(Action action) {
    app()->gameBlocker->createBlock();
    // A second request overwrites the first. If the player asks to leave one account and then the
    // other before any answer, the first answer carries out the later request, and the second
    // finds NONE.
    _pendingAction = action;
    app()->cloudManager->syncDiamonds(on<&SaveProgressModel::onDiamondsSynced>(this));
}

/// The cover goes by itself after a while, and the player may ask again: the first answer counts.
void SaveProgressModel::onDiamondsSynced(bool isSynced) {
    const Action action = std::exchange(_pendingAction, Action::NONE);
    if (action == Action::NONE) return;
    app()->gameBlocker->destroyBlock();
    // Without the sync nothing is unlinked: the player stays signed in and can ask again.
    if (!isSynced) return showDialog(this, make<NoInternetDialog>());
    if (action == Action::FB_DISCONNECT) return leaveSocialNetwork();

    // The first cover belonged to the sync; this one lasts until the account's own answer.
    app()->gameBlocker->createBlock();
    listen(app()->appleSignIn->successDisconnectEvent, on<&SaveProgressModel::onAppleDisconnected>(this));
    app()->appleSignIn->startDisconnect();
}

/// The network may have forgotten the player already; the account is unlinked all the same.
void SaveProgressModel::leaveSocialNetwork() {
    // No callback is passed, as the steps below don't wait for the network's answer.
    app()->fbManager->logOut({});
    app()->parseDB->saveWarning("User press disconnect from facebook",
                                "SaveProgressModel.onFbLogoutSucceeded");
    app()->fbManager->logOutWithinGame();
    showDialog<FacebookLogOutSuccessDialog>(this);
}

// ---- the device's own account

void SaveProgressModel::appleLoginHandler() {
    app()->gameBlocker->createBlock();
    // Both outcomes are listened for before the login starts, so either one can lift the cover.
    listen(app()->appleSignIn->successLoginEvent, on<&SaveProgressModel::onAppleConnected>(this));
    listen(app()->appleSignIn->errorLoginEvent, on<&SaveProgressModel::onAppleFailed>(this));
    app()->appleSignIn->startAppleSingIn();
}

void SaveProgressModel::onAppleConnected() { endAppleAction(make<AppleSuccessConnectDialog>()); }

void SaveProgressModel::onAppleFailed() { endAppleAction(make<AppleConnectErrorDialog>()); }

void SaveProgressModel::onAppleDisconnected() {
    app()->parseDB->saveWarning("Player disconnected from apple",
                                "SaveProgressModel.successDisconnectHandler");
    endAppleAction(make<AppleSuccessDisconnectDialog>());
}

void SaveProgressModel::endAppleAction(Dialog* notice) {
    AppleSignInManager* account = app()->appleSignIn;
    // All three go, whichever one came. A listener left over would answer the next attempt as well
    // and show its notice twice.
    for (auto* end :
         {&account->successLoginEvent, &account->errorLoginEvent, &account->successDisconnectEvent})
        stopListening(*end);
    app()->gameBlocker->destroyBlock();
    showDialog(this, notice);
    refreshButtonsEvent.dispatch();
}

}  // namespace game

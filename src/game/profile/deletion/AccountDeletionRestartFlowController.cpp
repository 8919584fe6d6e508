/*
 * Settles a standing request to delete the account: a deletion that is due is carried out, one
 * still open is put to the player, and with neither the flow completes at once. Deleting and
 * withdrawing both need the network; without it a dialog comes first and the program is closed
 * after it. Answers and outcomes return through callbacks bound to the flow, and its paths end in
 * complete(), directly or by way of terminateApp().
 */
#include "game/profile/deletion/AccountDeletionRestartFlowController.h"

#include "game/cloud/player/AccountDeletionManager.h"
#include "game/cloud/server/DeviceNetworkManager.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/mobile/QZMobileUtils.h"
#include "platform/Prompt.h"

namespace game {

namespace {

using RestartFlow = AccountDeletionRestartFlowController;

AccountDeletionManager* deletion() { return AccountDeletionManager::getInstance(); }

}  // namespace

bool AccountDeletionRestartFlowController::isCompleteDeletionOrRestart() {
    return deletion()->completeDeletionAvailable() || deletion()->restartDialogAvailable();
}

void AccountDeletionRestartFlowController::tryToShowRestartDialog() {
    if (isDisposed()) return;
    // The due deletion is tested first, so the player is no longer asked when both are available.
    if (deletion()->completeDeletionAvailable())
        deleteAccount();
    else if (deletion()->restartDialogAvailable())
        ask(DELETION_RESTART, on<&RestartFlow::terminateApp>(this), on<&RestartFlow::withdraw>(this));
    else
        complete();
}

void AccountDeletionRestartFlowController::deleteAccount() {
    if (!DeviceNetworkManager::instance()->isReachable()) return giveUpWithoutNetwork();
    // Now, for the player's language is forgotten with the rest.
    const std::string title = getText("account_deletion_data_title"), ok = getText("BTN_OK");
    const std::string message = getText("account_deletion_data_desc");
    // The texts are captured by value, since this runs after deleteAccount() has returned. Both
    // outcomes are listened to before the deletion starts, so even an immediate one is heard.
    listen(deletion()->playerDeletionCompleted, [=, this] {
        const auto* alerts = global<platform::Prompt>();
        if (!alerts || !alerts->isSupported()) return terminateApp();
        QZMobileUtils::showAlert(message, title, ok, "", on<&RestartFlow::terminateApp>(this));
    });
    listen(deletion()->playerDeletionFailed, on<&RestartFlow::giveUpWithoutNetwork>(this));
    deletion()->deleteAccountCompletely();
}

void AccountDeletionRestartFlowController::withdraw() {
    // Without the network the request is not discarded, and the flow must not lead into the game.
    if (!DeviceNetworkManager::instance()->isReachable()) return giveUpWithoutNetwork();
    deletion()->discardDeletionRequest();
    complete();
}

void AccountDeletionRestartFlowController::giveUpWithoutNetwork() {
    tell(make<NoInternetDialog>(), on<&RestartFlow::terminateApp>(this));
}

}  // namespace game

/*
 * Leads through two questions, then sends the deletion request and closes the game. Cancelling
 * either question completes the flow with nothing sent.
 */
#include "game/profile/deletion/AccountDeletionFlowController.h"

#include "game/app/DiamondsBehind.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/cloud/server/DeviceNetworkManager.h"
#include "game/kit/dialogs/NoInternetDialog.h"

namespace game {

void AccountDeletionFlowController::onStart() {
    // Owned by the flow, so the hold lasts no longer than the flow does.
    own(DiamondsBehind::hold());
    ask(DELETION_INFO, on<&AccountDeletionFlowController::askAgain>(this),
        on<&AccountDeletionFlowController::complete>(this));
}

void AccountDeletionFlowController::askAgain() {
    ask(DELETION_REQUEST, on<&AccountDeletionFlowController::sendRequest>(this),
        on<&AccountDeletionFlowController::complete>(this));
}

void AccountDeletionFlowController::sendRequest() {
    // Checked before sending, so the confirmation isn't shown to a player who is offline; that
    // notice ends the flow.
    if (!DeviceNetworkManager::instance()->isReachable())
        return tell(make<NoInternetDialog>(), on<&AccountDeletionFlowController::complete>(this));
    AccountDeletionManager::getInstance()->sendDeletionRequest();
    tell(make<AccountDeletionConfirmDialog>(), on<&AccountDeletionFlowController::terminateApp>(this));
}

}  // namespace game

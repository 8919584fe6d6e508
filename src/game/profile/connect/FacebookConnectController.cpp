/*
 * Chains two waits: the login's success, then the arrival of the friends' avatars, which starts
 * the leader board's processing.
 */
#include "game/profile/connect/FacebookConnectController.h"

#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/cloud/friends/LeaderBoardManager.h"

namespace game {

void FacebookConnectController::start() {
    // Listening comes first, so that an answer given at once isn't missed.
    listenOnce(app()->fbManager->facebookConnectedEvent, on<&FacebookConnectController::onConnected>(this));
    app()->fbManager->connectFacebook();
}

void FacebookConnectController::onConnected() {
    listenOnce(app()->friendsManager->friendsAvatarsLoadedEvent,
               [] { app()->leaderBoardManager->processCloud(); });
    connected.dispatch();
}

}  // namespace game

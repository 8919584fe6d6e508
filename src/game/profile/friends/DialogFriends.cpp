/*
 * Keeps a strip of friends' scores under a dialog and builds it anew whenever scores for its level
 * arrive. refreshLeaderBoard() sets the level and the first scores; later, loaded avatars make the
 * leaderboard process that level again, and its update event brings the new scores back here. A
 * tap on the invitation starts the Facebook login, and success hides the invitation.
 */
#include "game/profile/friends/DialogFriends.h"

#include "game/app/Application.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/cloud/friends/LeaderBoardManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/names/Sounds.h"
#include "platform/App.h"

namespace game {

void DialogFriends::build() {
    View::build();
    createContent();
    listen(app()->friendsManager->friendsAvatarsLoadedEvent, on<&DialogFriends::onFriendsLoaded>(this));
    listen(app()->leaderBoardManager->scoresUpdatedEvent, on<&DialogFriends::onScoresUpdated>(this));
}

/// Pictures can't be made while the game is away.
void DialogFriends::refreshLeaderBoard(int levelIndex, const Value::List& scores) {
    // Set at once, not when the strip is made, so updates are already matched against the new
    // level while the game is away.
    _levelIndex = levelIndex;
    global<platform::App>()->whenActive(
        tied([this, levelIndex, scores] { createStrip(levelIndex, scores); }));
}

/// From edge to edge of the screen, whatever the panel's scale.
void DialogFriends::createStrip(int levelIndex, const Value::List& scores) {
    // Each refresh replaces the whole strip, so the old one must go first.
    free(_strip);
    const Group* panel = content()->parent();
    const double scale = panel->scaleX();
    _strip = addChild(make<FriendsStrip>(levelIndex, scores, DeviceInfo::stageWidth() / scale,
                                         on<&DialogFriends::onFbConnectTouched>(this)));
    // Undoes the panel's place and scale: at scale 0.8 and x 100 the strip starts at -125, and a
    // stage 1200 wide gives it 1500 units. Vertically it starts EXTRA_SIZE higher, as its plates
    // lie that much below its top.
    _strip->setPosition({-panel->x() / scale, _frameHeight + Y_MARGIN - FriendsStrip::EXTRA_SIZE});
}

void DialogFriends::onFbConnectTouched() {
    playSound(ClickS);
    if (!app()->fbManager) return;
    app()->fbLocation = _location;
    listen(app()->fbManager->facebookConnectedEvent, on<&DialogFriends::onFbConnected>(this));
    app()->fbManager->connectFacebook();
}

void DialogFriends::onFbConnected() {
    if (_strip) _strip->hideInvitation();
}

void DialogFriends::onFriendsLoaded() { app()->leaderBoardManager->processCloud(_levelIndex); }

void DialogFriends::onScoresUpdated(Object*, int levelIndex) {
    // The event comes for other levels too; their scores must not replace those shown.
    if (levelIndex != _levelIndex) return;
    refreshLeaderBoard(levelIndex, app()->playerProgressManager->getPreLoadedScoreDataByLevel(levelIndex));
}

}  // namespace game

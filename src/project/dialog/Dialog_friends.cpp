/*
 * Shows the strip of friends on a dialog and lets the player connect to the social network from
 * it. A refresh replaces the strip once the app is active. A touch on the invitation begins a
 * chain: connected, then the friends' avatars loaded, then the leaderboard manager's cloud
 * processing.
 */
#include "platform/App.h"
#include "project/app/Application.h"
#include "project/app/Main.h"
#include "project/buttons/base/ButtonBase.h"
#include "project/cloud/FriendsManager.h"
#include "project/cloud/facebook/FbManager.h"
#include "project/dialog/Dialog.h"
#include "project/dialog/tools/FriendsStrip.h"
#include "project/managers/LeaderBoardManager.h"
#include "project/sound/Sounds.h"
#include "teskFramework/sound/SoundManager.h"

namespace game {

/// Pictures can't be made while the game is away.
void Dialog::refreshLeaderBoard(int levelNum, const Value::List& data) {
    // The call may come later, so it holds its own copy of `data`, and the dialog may have been
    // disposed of by then.
    global<platform::App>()->whenActive(on(this, [this, levelNum, data] {
        if (!isDisposed()) refreshLeaderBoardSafe(levelNum, data);
    }));
}

void Dialog::refreshLeaderBoardSafe(int levelNum, const Value::List& data) {
    // The old strip goes first, so that repeated refreshes don't pile up.
    removeScrollingContent();
    _userPanelHeight = adaptSize(FriendsStrip::PICTURE_SIZE);
    // Dividing by the panel's scale turns stage units into panel units: a stage 1000 wide at scale
    // 0.5 needs a strip of 2000. The strip's x cancels the panel's own shift in the same way.
    const double scale = _panel->scaleX();
    _friends =
        make<FriendsStrip>(levelNum, data, Main::stageWidth() / scale, on<&Dialog::onFbConnectTouched>(this));
    _panel->addChild(_friends->content());
    _friends->content()->setPosition(-_panel->x() / scale,
                                     _dHeight + adaptSize(Y_MARGIN - FriendsStrip::EXTRA_SIZE));
}

void Dialog::removeScrollingContent() { _friends = free(_friends); }

void Dialog::onFbConnectTouched() {
    app()->snd->playSound(ClickS);
    if (!app()->fbManager) return;
    app()->fbManager->facebookConnectedEvent.addListener(on<&Dialog::onFbConnected>(this));
    app()->fbManager->connectFacebook();
}

void Dialog::onFbConnected() {
    // Each step of the chain drops its listeners before going on, so a later connection or loading
    // doesn't run it again.
    stopListeningToFriends();
    if (_friends) _friends->hideInvitation();
    if (_fbConnectBtn) _fbConnectBtn->setVisible(false);
    app()->friendsManager->friendsAvatarsLoadedEvent.addListener(on<&Dialog::onFriendsLoaded>(this));
}

void Dialog::onFriendsLoaded() {
    stopListeningToFriends();
    app()->leaderBoardManager->processCloud();
}

// Drops both listeners, whichever step was reached; a manager that doesn't exist is passed over.
void Dialog::stopListeningToFriends() {
    if (app()->fbManager)
        app()->fbManager->facebookConnectedEvent.removeListener(on<&Dialog::onFbConnected>(this));
    if (app()->friendsManager)
        app()->friendsManager->friendsAvatarsLoadedEvent.removeListener(on<&Dialog::onFriendsLoaded>(this));
}

}  // namespace game

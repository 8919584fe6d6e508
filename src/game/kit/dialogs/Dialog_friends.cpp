#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/cloud/friends/FriendsStrip.h"
#include "game/cloud/friends/LeaderBoardManager.h"
#include "game/kit/buttons/glossy/ButtonBase.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/sound/SoundManager.h"
#include "game/names/Sounds.h"
#include "platform/App.h"

namespace game {

/// Pictures can't be made while the game is away.
void Dialog::refreshLeaderBoard(int levelNum, const Value::List& data) {
    global<platform::App>()->whenActive(on(this, [this, levelNum, data] {
        if (!isDisposed()) refreshLeaderBoardSafe(levelNum, data);
    }));
}

void Dialog::refreshLeaderBoardSafe(int levelNum, const Value::List& data) {
    removeScrollingContent();
    _userPanelHeight = FriendsStrip::PICTURE_SIZE;
    const double scale = _panel->scaleX();
    _friends = make<FriendsStrip>(levelNum, data, DeviceInfo::stageWidth() / scale,
                                  on<&Dialog::onFbConnectTouched>(this));
    _panel->addChild(_friends->content());
    _friends->content()->setPosition(-_panel->x() / scale, _dHeight + Y_MARGIN - FriendsStrip::EXTRA_SIZE);
}

void Dialog::removeScrollingContent() { _friends = free(_friends); }

void Dialog::onFbConnectTouched() {
    app()->snd->playSound(ClickS);
    if (!app()->fbManager) return;
    app()->fbManager->facebookConnectedEvent.addListener(on<&Dialog::onFbConnected>(this));
    app()->fbManager->connectFacebook();
}

void Dialog::onFbConnected() {
    stopListeningToFriends();
    if (_friends) _friends->hideInvitation();
    if (_fbConnectBtn) _fbConnectBtn->setVisible(false);
    app()->friendsManager->friendsAvatarsLoadedEvent.addListener(on<&Dialog::onFriendsLoaded>(this));
}

void Dialog::onFriendsLoaded() {
    stopListeningToFriends();
    app()->leaderBoardManager->processCloud();
}

void Dialog::stopListeningToFriends() {
    if (app()->fbManager)
        app()->fbManager->facebookConnectedEvent.removeListener(on<&Dialog::onFbConnected>(this));
    if (app()->friendsManager)
        app()->friendsManager->friendsAvatarsLoadedEvent.removeListener(on<&Dialog::onFriendsLoaded>(this));
}

}  // namespace game

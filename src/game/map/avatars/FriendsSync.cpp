#include "game/map/avatars/FriendsSync.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/levels/CollectiblesManager.h"
#include "platform/App.h"

namespace game {

namespace {

void tellWhenActive(EventSender<> FbManager::*signal) {
    FbManager* social = app()->fbManager;
    global<platform::App>()->whenActive(on(social, [=] { (social->*signal).dispatch(); }));
}

}  // namespace

void FriendsSync::start() {
    FbManager* social = app()->fbManager;
    if (!social) return;
    listen(social->facebookConnectedEvent, on<&FriendsSync::onFbConnected>(this));
    listen(social->facebookLogoutEvent, on<&FriendsSync::onFbLogout>(this));
    listen(social->profilePictureLoadedEvent, on<&FriendsSync::onProfilePictureLoaded>(this));
    listen(app()->friendsManager->friendsAvatarsLoadedEvent, on<&FriendsSync::onFriendsLoaded>(this));
    if (!appData()->isFacebookConnected) return;
    showFriends(true);
    beginSync();
    app()->friendsManager->getAllFriends();
}

void FriendsSync::beginSync() {
    _isScoresLoading = true;
    tellWhenActive(&FbManager::startSyncEvent);
}

void FriendsSync::onFbConnected() {
    beginSync();
    CollectiblesManager::tryToInitCollectibles();
}

void FriendsSync::onFbLogout() {
    CollectiblesManager::tryToInitCollectibles();
    pictureChanged.dispatch();
    showFriends(false);
}

void FriendsSync::onProfilePictureLoaded() {
    pictureChanged.dispatch();
    if (!_isScoresLoading) tellWhenActive(&FbManager::endSyncEvent);
}

void FriendsSync::onFriendsLoaded() {
    showFriends(appData()->isFacebookConnected);
    if (std::exchange(_isScoresLoading, false)) tellWhenActive(&FbManager::endSyncEvent);
}

void FriendsSync::showFriends(bool areShown) {
    _areFriendsShown = areShown;
    friendsChanged.dispatch();
}

}  // namespace game

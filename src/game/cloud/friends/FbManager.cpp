/*
 * Logs the player in to the social network and out of it, and fetches the name, the picture and
 * the friends. A login runs from connectFacebook() to onLoginEnded(), and success stores the token
 * before anything is requested with it. Linking the account happens in FbHelper, which may refuse
 * and log out from inside that call, so the connected flag is read again afterwards. Logging out
 * cancels the open requests and clears the friends. Events sent through tell() wait until the app
 * is active.
 */
#include "game/cloud/friends/FbManager.h"

#include <ranges>

#include "core/Log.h"
#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/saves/AvatarType.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/ConnectNotices.h"
#include "game/cloud/friends/FaceBookDataDriven.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/cloud/friends/FbUserRemover.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/cloud/friends/ImageLoader.h"
#include "game/cloud/player/Nickname.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/texts/Language.h"
#include "platform/App.h"

namespace game {

namespace {

using platform::GraphReply;
using platform::Login;

// Searched from the end, because onFriendsData() appends: the latest name of a friend wins. The
// result points into the list, so use it before the list changes.
const Value* findFriendName(std::string_view id) {
    for (const Value& entry : std::views::reverse(appData()->friendsNames))
        if (entry["id"].textContent() == id) return &entry["name"];
    return nullptr;
}

/// The network likes to quote the token that it complains of.
void warnOf(const GraphReply& reply, std::string_view method) {
    const auto& login = singleton<FaceBookDataDriven>()->token;
    const std::string text = platform::withoutQueries(reply.error);
    app()->parseDB->saveWarning(login && !login->token.empty() ? replaceAll(text, login->token, "...") : text,
                                method);
}

}  // namespace

// Null when there is no network, when it isn't supported or when its start has failed. Test it
// before use.
platform::Social* FbManager::network() const {
    auto* social = global<platform::Social>();
    return social && social->isSupported() && !_isBroken ? social : nullptr;
}

// The signal is held by reference while the app is inactive, so it must outlive the wait. The
// callers here pass events of the manager itself.
void FbManager::tell(EventSender<>& signal) {
    global<platform::App>()->whenActive(tied([&signal] { signal.dispatch(); }));
}

// ---- logging in

void FbManager::init() {
    if (!network()) return;
    try {
        network()->start();
    } catch (const Error& problem) {
        // From now on network() gives null, so later calls to connect do nothing.
        _isBroken = true;
        return log(Level::WARNING, problem.what());
    }
    logInAgain();
}

// Uses network() unchecked: init() and connectFacebook() have tested it before they call.
void FbManager::logInAgain() {
    if (appData()->facebookUserId.empty()) return;
    requestProfilePicture(appData()->facebookUserId);
    // The picture of the linked account is requested even without a login. Friends and name need
    // one.
    if (!network()->isLoggedIn()) return;
    requestFriendsData();
    adoptName(network()->firstName().value_or(""));
}

void FbManager::tryToConnectTOFB() {
    // connectFacebook() sets wasFbLoaded once it goes ahead, so this doesn't ask the player again
    // and again.
    if (appData()->isFacebookConnected && !appData()->wasFbLoaded) connectFacebook();
}

void FbManager::connectFacebook() {
    if (!network() || isConnectionPending) return;
    appData()->wasFbLoaded = true;
    // The network may still hold a login that the game has no account for. If it stayed,
    // logInAgain() would be called and return at once for lack of an id, and no login would ever
    // start.
    if (appData()->facebookUserId.empty()) logOut({});
    if (network()->isLoggedIn()) return logInAgain();
    app()->gameBlocker->createBlock();
    // Keeps a second press from starting another login. onLoginEnded() resets it and lifts the
    // block, whatever the result.
    isConnectionPending = true;
    network()->logIn({"public_profile", "user_friends"}, tied<Login>(on<&FbManager::onLoginEnded>(this)));
}

void FbManager::onLoginEnded(const Login& login) {
    isConnectionPending = false;
    app()->gameBlocker->destroyBlock();
    login.result == Login::Result::SUCCESS ? onLoggedIn(login) : onNotLoggedIn(login.result);
    tell(onConnectionResult);
}

void FbManager::onLoggedIn(const Login& login) {
    singleton<FaceBookDataDriven>()->token = {login.user, login.expires, login.token};
    // Only the step from unconnected to connected chooses the network's picture. A player who was
    // connected already keeps the avatar he has.
    if (!std::exchange(appData()->isFacebookConnected, true)) {
        appData()->selectedAvatarId = AvatarType::FACEBOOK;
        avatarChosen.dispatch();
    }
    appData()->write();
    // The first time there is only the event, and no notice from here.
    if (!appData()->wasFBConnected)
        firstLogin.dispatch();
    else if (Language::isInited())
        showDialog<FacebookConnectSuccessDialog>(this);
    tell(facebookConnectedEvent);

    // Can log out before it returns, when another account is linked. That clears
    // isFacebookConnected, which the next line looks at.
    requestProfilePicture(login.user);
    if (!appData()->isFacebookConnected) return;  // it was not the account that is linked
    _userRequest =
        network()->ask("/me", "first_name,installed", tied<GraphReply>(on<&FbManager::onUserData>(this)));
    requestFriendsData();
    CommonLogger::logFbConnect();
}

void FbManager::onNotLoggedIn(Login::Result result) {
    const bool hasFailed = result == Login::Result::FAILED;
    if (hasFailed) app()->parseDB->saveWarning("Facebook Login cancelled", "FbManager.whenLoggingError");
    if (Language::isInited()) showDialog<FacebookConnectFailedDialog>(this);
    appData()->isFacebookConnected = false;
    appData()->write();
    logOut({});
    // Sent for a cancelled login as well as a failed one. The logout event below is only for the
    // failed one.
    endSyncEvent.dispatch();
    if (hasFailed) tell(facebookLogoutEvent);
}

// ---- what the network knows

void FbManager::requestProfilePicture(const std::string& userId) {
    app()->fbHelper->operateProfileData(
        userId, tied<ImageLoader::People>([=, this](const ImageLoader::People& me) {
            // The account may have changed while the picture was loading. A picture of the former
            // one is dropped.
            if (userId != appData()->facebookUserId) return;
            // With nobody in the answer the old picture stays, but listeners are still told that
            // loading is over.
            if (!me.empty()) app()->friendsManager->profilePictureBitmap = me.front().bitmap;
            tell(profilePictureLoadedEvent);
        }));
}

void FbManager::onUserData(const GraphReply& reply) {
    if (reply.isOk()) return adoptName(reply.data["first_name"].textContent());
    warnOf(reply, "FbManager.requestUserData");
    FbUserRemover::tryToRemoveUserDataFomParseByError(reply);
}

void FbManager::adoptName(std::string_view firstName) {
    const std::string name = FriendData::cleanName(firstName);
    // An empty name would wipe the nickname, and an equal one needs no change.
    if (name.empty() || name == appData()->userName()) return;
    appData()->wasFbNameApplied = true;
    changeNickname(name);
}

void FbManager::requestFriendsData() {
    if (!network()) return;
    _friendsRequest =
        network()->ask("/me/friends", "first_name", tied<GraphReply>(on<&FbManager::onFriendsData>(this)));
}

void FbManager::onFriendsData(const GraphReply& reply) {
    // No return here: a failed reply without people leaves `ids` empty, and so ends in
    // onErrorLoadingFriends() like an answer without friends.
    if (!reply.isOk()) warnOf(reply, "FbManager.requestFriendsData");
    std::vector<std::string> ids;
    for (const Value& person : reply.data["data"].list()) {
        const std::string id = person["id"].text();
        // The player himself doesn't count as a friend, nor does an entry without an id.
        if (id.empty() || id == appData()->facebookUserId) continue;
        ids.push_back(id);
        appData()->friendsNames.push_back(
            Value::record({{"id", id}, {"name", FriendData::cleanName(person["first_name"].textContent())}}));
    }
    ids.empty() ? app()->friendsManager->onErrorLoadingFriends()
                : app()->friendsManager->saveFriendships(ids);
}

std::string FbManager::getFriendNameByID(std::string_view id) {
    const Value* name = findFriendName(id);
    return name ? name->text() : "...";
}

bool FbManager::isHaveFriendIdAtFriendNames(std::string_view id) { return findFriendName(id); }

// ---- logging out

void FbManager::logOut(const Callback<>& successHandler) {
    // The handler isn't called when there was no login to end.
    if (!network() || !network()->isLoggedIn()) return;
    network()->logOut();
    successHandler();
}

void FbManager::logOutWithinGame() {
    app()->cloudManager->disconnectFb();  // while it can still tell the server which account
    logOutWithinFacebook();
}

void FbManager::logOutWithinFacebook() {
    // Cancelled first, so that a late reply can't bring back the name or friends of the account
    // that is left.
    _userRequest.cancel();
    _friendsRequest.cancel();
    appData()->isFacebookConnected = false;
    appData()->facebookUserId.clear();
    appData()->write();
    app()->friendsManager->profilePictureBitmap.reset();
    app()->playerProgressManager->removeFriendsProgress();
    app()->friendsManager->clearFriendsData();
    // Told last, when the flags, the picture and the friends are cleared.
    tell(facebookLogoutEvent);
}

void FbManager::check4RevokedPermissions() {
    // Either trace of a connection is enough to go on. With neither there is nothing to undo.
    if (!appData()->isFacebookConnected && appData()->facebookUserId.empty()) return;
    if (network() && network()->isLoggedIn()) return;
    app()->parseDB->saveWarning(
        network() ? "Facebook.service.isLoggedIn = false" : "Facebook.isSupported = false",
        "FbManager.check4RevokedPermissions");
    // The network no longer knows the player, so the game lets go of the account too, on the
    // server as well as here.
    logOutWithinGame();
}

}  // namespace game

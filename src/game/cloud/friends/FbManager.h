#pragma once
#include "game/cloud/friends/FriendData.h"
#include "game/kit/views/Controller.h"
#include "platform/Business.h"

namespace game {

/// The login to the social network, from which the player's name, photo and friends come. There is one once
/// the privacy policy is accepted.
class FbManager : public Controller {
public:
    /// Logs in by itself where the player has done so before.
    void init();
    /// Begins a login, and tells the player how it went.
    void connectFacebook();
    /// The same for a player whose account came from the server, and who has never logged in here.
    void tryToConnectTOFB();
    /// Logs out if the network has forgotten the player.
    void check4RevokedPermissions();
    void requestFriendsData();

    /// Leaves the network. Where the player isn't logged in there, nothing happens, and the handler isn't
    /// called.
    void logOut(const Callback<>& successHandler);
    /// Unlinks the account on the server, and then on this device, ...
    void logOutWithinGame();
    /// ... or only there.
    void logOutWithinFacebook();

    // Those that the manager sends wait until the game is in front.
    EventSender<> facebookConnectedEvent{this}, facebookLogoutEvent{this};
    EventSender<> profilePictureLoadedEvent{this};           // or it has failed to
    EventSender<> startSyncEvent{this}, endSyncEvent{this};  // the map waits for the friends
    // Sent at once, in the middle of a login.
    EventSender<> avatarChosen{this};  // his photo
    EventSender<> firstLogin{this};    // which is rewarded
    /// A login that the player began waits for its answer; the signal tells of any.
    bool isConnectionPending = false;
    EventSender<> onConnectionResult{this};

    /// As the network calls them; "..." for a stranger.
    static std::string getFriendNameByID(std::string_view id);
    static bool isHaveFriendIdAtFriendNames(std::string_view id);

protected:
    bool hasEnded() const override { return true; }

private:
    /// Nothing where the device has none, or it is broken.
    platform::Social* network() const;
    void logInAgain();
    void onLoginEnded(const platform::Login& login);
    void onLoggedIn(const platform::Login& login);
    void onNotLoggedIn(platform::Login::Result result);

    void requestProfilePicture(const std::string& userId);
    void onUserData(const platform::GraphReply& reply);
    void onFriendsData(const platform::GraphReply& reply);
    void adoptName(std::string_view firstName);
    void tell(EventSender<>& signal);

    bool _isBroken = false;
    platform::Job _userRequest, _friendsRequest;
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the login to the social network.
class FbManager : public Object {
public:
    /// Logs in by itself where the player has done so before.
    void init() {}
    void tryToConnectTOFB() {}
    /// Whether the player has taken back what the game may see.
    void check4RevokedPermissions() {}
    /// Begins a login.
    void connectFacebook() {}
    EventSender<> facebookConnectedEvent{this}, facebookLogoutEvent{this}, profilePictureLoadedEvent{this};
    EventSender<> startSyncEvent{this}, endSyncEvent{this};

    /// As it is saved; "..." for a stranger.
    std::string getFriendNameByID(std::string_view /*id*/) const { return "..."; }

    void destroy() { onConnectionResult.destroy(); }
    /// A login that the player began waits for its answer.
    bool isConnectionPending = false;
    EventSender<> onConnectionResult{this};
};

}  // namespace game

#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Fetches the friends for the map, follows logins and logouts, and tells when somebody has to be drawn anew.
class FriendsSync : public Controller {
public:
    /// Once its listeners are there.
    void start();

    EventSender<> pictureChanged{this}, friendsChanged{this};
    /// Those of the last login stay unseen after it.
    bool areFriendsShown() const { return _areFriendsShown; }

private:
    void onFbConnected();
    void onFbLogout();
    void onProfilePictureLoaded();
    void onFriendsLoaded();
    void beginSync();
    void showFriends(bool areShown);

    bool _isScoresLoading = false, _areFriendsShown = false;
};

}  // namespace game

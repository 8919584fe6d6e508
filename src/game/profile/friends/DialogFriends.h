#pragma once
#include "game/profile/friends/FriendsStrip.h"

namespace game {

/// The friends under a dialog, and the way to more of them. The dialog keeps `ROOM` below its frame:
///     _friends = addChild(make<DialogFriends>(frame().height, "preLevelDialog"));
///     _friends->refreshLeaderBoard(levelIndex, scores);
class DialogFriends : public View {
public:
    static constexpr double Y_MARGIN = 140;  // from the frame down to the friends
    static constexpr double ROOM = Y_MARGIN + FriendsStrip::PANEL_HEIGHT;

    /// The location is what the logs call the place of a login.
    DialogFriends(double frameHeight, std::string_view location)
        : _frameHeight(frameHeight), _location(location) {}

    /// Shows the scores of a level as the backend has them. Those that come later show by themselves.
    void refreshLeaderBoard(int levelIndex, const Value::List& scores);

protected:
    void build() override;

private:
    void createStrip(int levelIndex, const Value::List& scores);
    void onFbConnectTouched();
    void onFbConnected();
    void onFriendsLoaded();
    void onScoresUpdated(Object* sender, int levelIndex);

    double _frameHeight;
    std::string _location;
    int _levelIndex = -1;
    Ref<FriendsStrip> _strip;
};

}  // namespace game

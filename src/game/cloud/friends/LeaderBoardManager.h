#pragma once
#include "core/EventSender.h"
#include "game/cloud/friends/FriendData.h"

namespace game {

/// How the player stands among the friends.
class LeaderBoardManager : public Object {
public:
    /// Asks for the friends' scores of a level, counted from 0, unless they are there; -1 is the current one.
    void processCloud(int levelIndex = -1);
    /// They have come.
    EventSender<int /*levelIndex*/> scoresUpdatedEvent{this};

    /// The friends and the player, who has come farthest first.
    static std::vector<FriendData> prepareFriendsData();
    /// The same board for who has no friends, by stars.
    static std::vector<FriendData> getPlayerOnlyData();

    /// Whether the board has asked for a nickname.
    static bool isChangeNameShowed();
    static void saveChangeNameDialogShowed();
};

}  // namespace game

#pragma once
#include <optional>

#include "game/cloud/friends/FriendData.h"
#include "game/profile/avatars/AvatarRewardData.h"

namespace game {

/// A row of the race's table.
struct CompetitionPlayerData : FriendData {
    int collected = 0, group = 0, league = 1;
    int index = 0;  // as the server ranks them, from 0
    int avatarSelected = 0;
    std::optional<AvatarRewardData> avatarData;  // won in a race
    std::optional<Date> dateOfScore;

    /// From the server.
    static CompetitionPlayerData fromObject(const Value& row);
};

using CompetitionPlayers = std::vector<CompetitionPlayerData>;

/// As the table has them, with their places: who has more points comes first, of equals the player, then who
/// has scored later.
CompetitionPlayers sortedByPlace(CompetitionPlayers players);
/// The player's; nothing when it isn't among them.
const CompetitionPlayerData* ownRowIn(const CompetitionPlayers& players);
/// Puts the player's row back to where it was seen last, if it has climbed since.
void changeYouRowToPrevious(CompetitionPlayers& players, int placeShown);

}  // namespace game

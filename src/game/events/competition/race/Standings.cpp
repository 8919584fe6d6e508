/*
 * Builds the rows of the race's table from the server's answer, orders them and finds the player's
 * own. The places given by sortedByPlace are what changeYouRowToPrevious compares, so sorting
 * comes first.
 */
#include "game/events/competition/race/Standings.h"

#include "core/Time.h"
#include "game/app/AppData.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

CompetitionPlayerData CompetitionPlayerData::fromObject(const Value& row) {
    CompetitionPlayerData player;
    player.playerId = row["playerId"].text();
    player.id = row["facebookId"].text();
    player.name = cleanName(row["playerName"].text());
    player.score = player.collected = row["collected"].integer();
    player.group = row["group"].integer();
    player.league = std::max(1, row["league"].integer());
    player.index = row["index"].integer();
    player.avatarSelected = row["avatarSelected"].integer();
    if (row["avatarData"].isRecord()) player.avatarData = fromValue<AvatarRewardData>(row["avatarData"]);
    player.dateOfScore = TimeUtils::ParseDateStringToDate(row["updatedAt"]["iso"].text());
    // Without the check for empty, a row that lacks an id would pass for the player's while his
    // own id is empty too.
    player.isYou = !player.playerId.empty() && player.playerId == appData()->playerId();
    return player;
}

/// Rows without a date come last among equals: so it is an order.
CompetitionPlayers sortedByPlace(CompetitionPlayers players) {
    // The greatest tuple comes first: at equal points true beats false for the player's row, and a
    // later date beats an earlier one.
    std::ranges::sort(players, std::greater(), [](const CompetitionPlayerData& player) {
        return std::tuple(player.score, player.isYou, player.dateOfScore);
    });
    for (int place = 0; CompetitionPlayerData & player : players) player.place = ++place;
    return players;
}

const CompetitionPlayerData* ownRowIn(const CompetitionPlayers& players) {
    const auto found = std::ranges::find(players, true, &CompetitionPlayerData::isYou);
    return found == players.end() ? nullptr : &*found;
}

void changeYouRowToPrevious(CompetitionPlayers& players, int placeShown) {
    const CompetitionPlayerData* own = ownRowIn(players);
    // A smaller place is a better one, so a row that stayed or fell is left alone.
    if (!own || own->place >= placeShown) return;
    const auto now = players.begin() + (own - players.data());
    const auto then = players.begin() + std::min<ptrdiff_t>(placeShown, std::ssize(players));
    // Now 2nd and last seen 5th: the rows at indexes 2 to 4 move up by one and the own row lands
    // at index 4. The place fields keep their new values.
    std::rotate(now, now + 1, then);
}

}  // namespace game

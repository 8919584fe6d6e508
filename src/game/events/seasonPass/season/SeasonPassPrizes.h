#pragma once
#include "game/events/seasonPass/season/Season.h"
#include "game/rewards/BoostersModel.h"

/// All that the pass gives goes through these. What is owed is marked and granted in one save; what they give
/// back is only to be shown, and is nothing when there is nothing to see.
namespace game {

/// As the player saw it: an event whose gifts it has may have ended since.
Ref<BoostersModel> claimPrize(Season& season, SeasonPassPrize prize, const std::vector<GiftData>& shown);

/// All that waits, each kind of gift in one sum. The avatar is the player's own to claim: at a season's end
/// it would be taken back at once.
enum class ClaimedBy { PLAYER, SEASON_END };
Ref<BoostersModel> claimAllPrizes(Season& season, ClaimedBy who);

/// At the end of a season, before anything of it is shown.
struct SeasonPassPayout {
    Ref<BoostersModel> bank, prizes;
};
SeasonPassPayout settle(Season& season);

/// As far as the game can give them now.
std::vector<GiftData> usableGifts(const Season& season, SeasonPassPrize prize);

/// So that related ones don't stand side by side, and the diamonds of a long row come last.
std::vector<GiftBoosterData> inShownOrder(std::vector<GiftBoosterData> items);

}  // namespace game

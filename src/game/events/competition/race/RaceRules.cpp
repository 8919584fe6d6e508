/*
 * Pure functions that weigh a level's pieces and coins and move a league after a race. They keep
 * no state; what they need comes as arguments and from the settings.
 */
#include "game/events/competition/race/RaceRules.h"

namespace game {

int getMultiplierForEvent(GameMode::Mode mode) {
    switch (mode) {
        case GameMode::BUILD_EVENT:
        case GameMode::CARD_EVENT:
            return 75;
        case GameMode::TRAVEL_EVENT:
            return 50;
        case GameMode::EXPEDITION_EVENT:
            return 30;
        default:
            return CompetitionSettings::MULTIPLIERS[0];
    }
}

int getMultiplierOfPieces(const LevelForRace& level) {
    if (level.mode != GameMode::NORMAL) return getMultiplierForEvent(level.mode);
    // A next level with a target gives 50 at its first start and 14 once it was started before;
    // other normal levels give 1.
    const int tier = !level.hasTarget || !level.isNext ? 0 : level.wasStarted ? 1 : 3;
    return CompetitionSettings::MULTIPLIERS[tier];
}

int getMultiplierOfCoins(const LevelForRace& level) {
    if (level.mode == GameMode::NORMAL && !level.isNext) return 0;
    return level.wasLost ? 1 : level.isHard ? 5 : 3;
}

int leagueAfter(int league, int place, const CompetitionEventConfig& settings) {
    const CompetitionLeagueConfig* limits = settings.league(league);
    if (!limits || place < 0) return league;
    const int highest = std::ranges::max(settings.leagues, {}, &CompetitionLeagueConfig::league).league;
    // Both limits count as reached. With 6 as the highest league, a winner in 6 gets min(7, 6) and
    // stays.
    if (place <= limits->upgradePlace)
        return std::min(league + 1, std::min(highest, CompetitionSettings::LEAGUES));
    // League 1 has nothing below it, so a last place there keeps 1.
    return place >= limits->downgradePlace ? std::max(league - 1, 1) : league;
}

}  // namespace game

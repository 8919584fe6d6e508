#pragma once
#include "game/app/GameMode.h"
#include "game/events/competition/race/RaceConfig.h"

/// The rules of the race, without a player.
namespace game {

/// A level as the race looks at it.
struct LevelForRace {
    GameMode::Mode mode = GameMode::NORMAL;
    bool isNext = false;  // behind the highest one that is done
    bool wasStarted = false, wasLost = false, isHard = false;
    bool hasTarget = true;
};

struct CompetitionSettings {
    static constexpr int MULTIPLIERS[] = {1, 14, 25, 50};
    static constexpr int multiplierEventsFromB = 20, multiplierEventsToB = 75;  // as the rules tell it
    static constexpr Span UPDATE_SCORE_DELAY = 30s;
    static constexpr int LEAGUES = 6;
};

/// Points for each piece, in the race for pieces. In events' levels it says the mode.
int getMultiplierForEvent(GameMode::Mode mode);
int getMultiplierOfPieces(const LevelForRace& level);
/// For each coin. 0 where there are none.
int getMultiplierOfCoins(const LevelForRace& level);

/// After a race. Without a known place one stays.
int leagueAfter(int league, int place, const CompetitionEventConfig& settings);

}  // namespace game

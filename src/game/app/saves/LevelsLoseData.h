#pragma once
#include "core/Record.h"

namespace game {

/// How often in a row a level was started and not won.
struct LevelLoseData {
    int levelNumber = 0, loseCount = 0;

    static constexpr auto fields = core::record<&LevelLoseData::levelNumber, &LevelLoseData::loseCount>();
};

/// The same for all levels of each game mode.
struct LevelsLoseData {
    std::vector<LevelLoseData> mainLevelsData, expeditionLevelsData, travelLevelsData, buildEventLevelsData;

    /// Counts a start, or forgets them all after a win.
    void saveLevelLose(int levelNumber, int gameMode, bool win);
    /// The running attempt is among them.
    int getLoseCountForLevel(int levelNumber, int gameMode) const;
    void resetLevelsLoseData(int gameMode);

    static constexpr auto fields =
        core::record<&LevelsLoseData::mainLevelsData, &LevelsLoseData::expeditionLevelsData,
                     &LevelsLoseData::travelLevelsData, &LevelsLoseData::buildEventLevelsData>();
};

}  // namespace game

#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/events/competition/race/CompetitionSaveData.h"

namespace game {

/// The race's slice of the saved state.
class RaceSave : public SavedSlice<RaceSave> {
public:
    RaceSave()
        : SavedSlice({field<&RaceSave::competitionData>(),
                      field<&RaceSave::lastLevelCompetitionHuskyMultiplier>()}) {}
    static RaceSave* getInstance() { return singleton<RaceSave>(); }

    CompetitionSaveData competitionData;
    int lastLevelCompetitionHuskyMultiplier = 0;  // what a coin counted in the last level that was begun
};

/// The short way to it.
inline CompetitionSaveData& competitionData() { return RaceSave::getInstance()->competitionData; }

}  // namespace game

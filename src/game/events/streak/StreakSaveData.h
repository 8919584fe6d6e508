#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// The streak in the window that was last open.
class StreakSaveData : public SavedSlice<StreakSaveData> {
public:
    StreakSaveData()
        : SavedSlice({field<&StreakSaveData::streakEventVictoriesCount>(),
                      field<&StreakSaveData::streakEventLastSeenVictoriesCount>(),
                      field<&StreakSaveData::streakEventUserSeenWelcomeDialog>(),
                      field<&StreakSaveData::streakEventUserSeenDialogOrIcon>(),
                      field<&StreakSaveData::streakEventLastIterationStartTime>(LONG_PAST.milliseconds,
                                                                                LONG_PAST.milliseconds),
                      field<&StreakSaveData::streakEventLastIterationEndTime>(LONG_PAST.milliseconds,
                                                                              LONG_PAST.milliseconds)}) {}
    static StreakSaveData* getInstance() { return singleton<StreakSaveData>(); }

    int streakEventVictoriesCount = 0, streakEventLastSeenVictoriesCount = 0;
    bool streakEventUserSeenWelcomeDialog = false, streakEventUserSeenDialogOrIcon = false;
    double streakEventLastIterationStartTime = 0, streakEventLastIterationEndTime = 0;
};

}  // namespace game

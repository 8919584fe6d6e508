#pragma once
#include "game/app/saves/LongPast.h"
#include "game/events/common/LivesRules.h"

namespace game {

/// How the last run has ended.
struct ExpeditionIterationSavableData {
    int iterationId = -1;
    Date completeDate = LONG_PAST;

    static constexpr auto fields =
        record<&ExpeditionIterationSavableData::iterationId, &ExpeditionIterationSavableData::completeDate>();
};

/// Where the player is in the expedition. A run goes through one house; `ExpeditionRun` has its rules.
struct ExpeditionProgressSavableData {
    // Of all runs.
    std::vector<int> idQueue;                          // the ids of the player's houses, in their order
    int iterationIndex = -1, currentIterationId = -1;  // the last place in it that he has come to; its house
    Date iterationStartDate = LONG_PAST;
    bool isIterationCompleted = false;  // that run has ended, and he knows
    ExpeditionIterationSavableData iterationCompleteDate;
    Date welcomeLastDate = LONG_PAST;
    int runsBegun = 0;

    // Of the present one.
    std::vector<int> completedLevels;  // the open rooms
    int levelToComplete = -1;          // its level is won, and the block still stands
    bool isFinalGiftTook = false;      // the golden acorn
    int squirrelLevelPosition = 0;
    int loseLastLevelNum = -1, loseCount = -1;  // a block, and how often in a row it was lost
    int tutorOneDefeatShowedCount = 0;          // how often the first lesson was closed
    bool isTutorOneShowed = false;              // it has been learnt

    using Self = ExpeditionProgressSavableData;
    static constexpr auto fields =
        record<&Self::idQueue, &Self::iterationIndex, &Self::currentIterationId, &Self::iterationStartDate,
               &Self::isIterationCompleted, &Self::iterationCompleteDate, &Self::welcomeLastDate,
               &Self::runsBegun, &Self::completedLevels, &Self::levelToComplete, &Self::isFinalGiftTook,
               &Self::squirrelLevelPosition, &Self::loseLastLevelNum, &Self::loseCount,
               &Self::tutorOneDefeatShowedCount, &Self::isTutorOneShowed>();
};

struct ExpeditionAvatarSavableData {
    bool avatarCollected = false;

    static constexpr auto fields = record<&ExpeditionAvatarSavableData::avatarCollected>();
};

/// All that the expedition saves, in a store of its own.
struct ExpeditionSavableData {
    LivesRecord life;
    ExpeditionProgressSavableData progress;
    ExpeditionAvatarSavableData avatar;

    static constexpr auto fields = record<&ExpeditionSavableData::life, &ExpeditionSavableData::progress,
                                          &ExpeditionSavableData::avatar>();
};

}  // namespace game

#pragma once
#include "game/events/competition/race/RaceConfig.h"
#include "game/events/competition/race/RaceProgress.h"

namespace game {

/// The race that the player is in, which stays until it is settled, the settings, and how the player stands.
struct CompetitionSaveData {
    CompetitionIterationConfig iterationConfig;
    CompetitionEventConfig eventConfig;
    CompetitionProgressData progressData;

    static constexpr auto fields =
        core::record<&CompetitionSaveData::iterationConfig, &CompetitionSaveData::eventConfig,
                     &CompetitionSaveData::progressData>();
};

}  // namespace game

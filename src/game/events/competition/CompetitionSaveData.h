#pragma once
#include "core/Record.h"

namespace game {

/// The race that is on, its settings, and the player's points.
struct CompetitionSaveData {
    core::Value iterationConfig = core::Value::record(), eventConfig = iterationConfig,
                progressData = iterationConfig;

    static constexpr auto fields =
        core::record<&CompetitionSaveData::iterationConfig, &CompetitionSaveData::eventConfig,
                     &CompetitionSaveData::progressData>();
};

}  // namespace game

#pragma once
#include "core/Record.h"

namespace game {

/// The settings and the state of the chest and its key.
struct LevelUpSavableData {
    core::Value config, data;

    static constexpr auto fields = core::record<&LevelUpSavableData::config, &LevelUpSavableData::data>();
};

}  // namespace game

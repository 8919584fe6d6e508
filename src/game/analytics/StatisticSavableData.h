#pragma once
#include "core/Record.h"

namespace game {

/// Wins and losses, a record for each of the last days.
struct StatisticSavableData {
    std::vector<core::Value> pastDaysData;

    static constexpr auto fields = core::record<&StatisticSavableData::pastDaysData>();
};

}  // namespace game

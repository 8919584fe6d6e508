#pragma once
#include "core/Record.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

/// The levels of one day: those of the map, and those of events.
struct OneDayData {
    int winCount = 0, looseCount = 0, winCountEvents = 0, looseCountEvents = 0;
    Date date = TimeUtils::now();

    int totalWinCount() const { return winCount + winCountEvents; }
    int totalLooseCount() const { return looseCount + looseCountEvents; }

    static constexpr auto fields =
        core::record<&OneDayData::winCount, &OneDayData::looseCount, &OneDayData::winCountEvents,
                     &OneDayData::looseCountEvents, &OneDayData::date>();
};

/// The last days on which a level was finished, oldest first.
struct StatisticSavableData {
    std::vector<OneDayData> pastDaysData;

    static constexpr auto fields = core::record<&StatisticSavableData::pastDaysData>();
};

}  // namespace game

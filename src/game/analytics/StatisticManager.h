#pragma once
#include "game/analytics/StatisticSavableData.h"
#include "game/app/Framework.h"

namespace game {

/// Counts wins and losses by day, so that events and offers can suit how much somebody plays.
class StatisticManager : public Object {
public:
    static constexpr int DAYS_TO_STORE = 10;

    void onCommonLevelWon() { count(&OneDayData::winCount); }
    void onCommonLevelFail() { count(&OneDayData::looseCount); }
    void onEventLevelWon() { count(&OneDayData::winCountEvents); }
    void onEventLevelFail() { count(&OneDayData::looseCountEvents); }

    const std::vector<OneDayData>& pastDaysData() const;
    /// Levels of the map that were won on a day, over the last days of play.
    int getAveragePassedLevelsCount(bool includeCurrentDay = false, int daysLimit = 3) const;
    int getSavedDaysCount(bool includeCurrentDay = false) const;

private:
    void count(int OneDayData::*result);
};

}  // namespace game

#include "game/analytics/StatisticManager.h"

#include <cmath>

#include "game/app/AppData.h"

namespace game {

namespace {

bool isToday(const OneDayData& day) { return TimeUtils::isTheSameDays(day.date, TimeUtils::now()); }

OneDayData& todayAmong(std::vector<OneDayData>& days) {
    if (const auto today = std::ranges::find_if(days, isToday); today != days.end()) return *today;
    if (days.size() >= StatisticManager::DAYS_TO_STORE) days.erase(days.begin());
    return days.emplace_back();
}

}  // namespace

const std::vector<OneDayData>& StatisticManager::pastDaysData() const {
    return appData()->statisticData->pastDaysData;
}

void StatisticManager::count(int OneDayData::*result) {
    ++(todayAmong(appData()->statisticData->pastDaysData).*result);
    appData()->write();
}

int StatisticManager::getAveragePassedLevelsCount(bool includeCurrentDay, int daysLimit) const {
    double wins = 0;
    int days = 0;
    for (auto day = pastDaysData().rbegin(); day != pastDaysData().rend() && days < daysLimit; ++day) {
        if (!includeCurrentDay && isToday(*day)) continue;
        wins += day->winCount;
        ++days;
    }
    return days == 0 ? 0 : static_cast<int>(std::lround(wins / days));
}

int StatisticManager::getSavedDaysCount(bool includeCurrentDay) const {
    const auto counts = [=](const OneDayData& day) { return includeCurrentDay || !isToday(day); };
    return static_cast<int>(std::ranges::count_if(pastDaysData(), counts));
}

}  // namespace game

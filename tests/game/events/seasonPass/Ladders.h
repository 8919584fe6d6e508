#pragma once
#include "game/events/seasonPass/season/Season.h"

/// Seasons that are quickly made, for tests of their rules.
namespace game {

inline SeasonPassSegmentsData ladder(const std::vector<int>& points) {
    SeasonPassSegmentsData table{
        .typeId = "spring", .firstAttemptPoints = 5, .secondAttemptPoints = 3, .defaultAttemptPoints = 1};
    for (int id = 0; id < std::ssize(points); ++id)
        table.segments.push_back({.id = id,
                                  .points = points[id],
                                  .freeGiftType = "simple",
                                  .paidGiftType = "simple",
                                  .freeGiftsData = {{"bomb1", 1}},
                                  .paidGiftsData = {{"diamonds", 1}}});
    return table;
}

inline Season seasonOn(const std::vector<int>& points) {
    Season season{.table = ladder(points)};
    season.progress.typeId = "spring";
    season.progress.welcomeShown = true;
    return season;
}

inline constexpr int TEN_COINS = 10;
inline SeasonPassBonusBankConfig bankOf(int capacity) {
    return {.enabled = true, .exchangeRate = TEN_COINS, .maxCapacity = capacity, .typeIds = {"spring"}};
}

inline std::vector<int> steps(const Season& season) {
    std::vector<int> reached;
    for (const auto& step : season.progress.completedSegments) reached.push_back(step.index);
    return reached;
}

}  // namespace game

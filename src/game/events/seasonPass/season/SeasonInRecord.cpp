/*
 * Translates a season's progress into the compact form of the player's record and back. `of`
 * splits the reached steps into three lists of numbers, and `progress` joins them again and brings
 * the sums into range. What the record doesn't hold, such as the tutorial step or what waits to be
 * shown, comes back at its default.
 */
#include "game/events/seasonPass/season/SeasonInRecord.h"

namespace game {

SeasonInRecord SeasonInRecord::of(const SeasonPassUserProgressData& progress) {
    SeasonInRecord season{.iteration = progress.iteration,
                          .isPaid = progress.paidPrizesUnlocked,
                          .typeId = progress.typeId,
                          .points = progress.collectedPoints,
                          .bank = progress.bonusBankPoints,
                          .bankPaid = progress.bonusBankPaid,
                          .isOver = progress.timerCompletedShown,
                          .wasPassUsed = progress.wasPassUsed};
    for (const SeasonPassUserProgressSegment& step : progress.completedSegments) {
        season.reached.push_back(step.index);
        if (step.freePrizeCollected) season.freeTaken.push_back(step.index);
        if (step.paidPrizeCollected) season.paidTaken.push_back(step.index);
    }
    return season;
}

/// Whoever has come anywhere has been welcomed.
SeasonPassUserProgressData SeasonInRecord::progress() const {
    const auto has = [](const std::vector<int>& steps, int step) {
        return std::ranges::find(steps, step) != steps.end();
    };
    SeasonPassUserProgressData progress;
    progress.typeId = typeId;
    progress.iteration = iteration;
    progress.collectedPoints = std::max(0, points);
    progress.bonusBankPoints = std::max(0, bank);
    // Needs bonusBankPoints from the line above, already at least 0, as its upper bound. It keeps
    // pointsInBank from going below 0: 300 paid of 200 becomes 200.
    progress.bonusBankPaid = std::clamp(bankPaid, 0, progress.bonusBankPoints);
    progress.paidPrizesUnlocked = isPaid;
    progress.timerCompletedShown = isOver;
    progress.wasPassUsed = wasPassUsed;
    // The record has no field for the welcome, and without it addPoints would hand back all coins.
    progress.welcomeShown = !reached.empty() || points > 0;
    // A prize counts as taken only if its step is in `reached`; other numbers in the two lists are
    // ignored.
    for (const int step : reached)
        progress.completedSegments.push_back({step, has(freeTaken, step), has(paidTaken, step)});
    return progress;
}

}  // namespace game

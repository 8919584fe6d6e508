/*
 * Works out what the bars of the pass draw from a Season's progress. segmentBar, bankBar and
 * currentBar describe it at rest; takeBarStep feeds the open ladder one movement per call and uses
 * up pointsBeforeUpdate and pendingUpdatePoints on the way; counterBar compares the bars from
 * before a level with those of now. In a bar, `from` to `to` is the movement, and equal values
 * mean that it rests.
 */
#include "game/events/seasonPass/season/PassBar.h"

#include <cmath>

namespace game {

namespace {

PassBar still(int value, int total, int number, bool isBank = false) {
    return {value, value, total, number, isBank};
}

/// Of the diamond that is being filled.
PassBar bankBarOf(const Season& season, int points) {
    // 250 coins at 100 for a diamond give 2 diamonds and a bar of 50 out of 100. A full bank shows
    // a full bar, however many coins lie above its capacity.
    const int rate = season.bank.exchangeRate, diamonds = season.diamondsOf(points);
    if (diamonds >= season.bank.maxCapacity) return still(rate, rate, season.bank.maxCapacity, true);
    return still(points - diamonds * rate, rate, diamonds, true);
}

// Starts where the bank stood without the waiting coins and goes no further than the next diamond.
// With 250 coins in the bank, 180 of them waiting, and a rate of 100, the calls give 70 to 100, 0
// to 100 and 0 to 50, each with the final number 2.
PassBar takeBankStep(Season& season) {
    int& waiting = season.progress.pendingUpdatePoints;
    PassBar bar = bankBarOf(season, season.pointsInBank() - waiting);
    bar.to = std::min(bar.total, bar.from + waiting);
    // A bar that can't move, as in a full bank, drops the rest that waits.
    waiting = bar.moves() ? waiting - (bar.to - bar.from) : 0;
    bar.number = season.diamondsOf(season.pointsInBank());
    return bar;
}

PassBar counterOfBank(const Season& season, const PassBar& before, bool wasLadderOpened) {
    const PassBar now = bankBar(season);
    const bool hasGrown = now.number > before.number, wasSeen = season.progress.mainShownAfterBonusBankUpdate;
    if (hasGrown && !wasSeen) return {before.from, before.total, before.total, before.number, true};
    if (hasGrown || wasLadderOpened) return now;
    return {before.from, now.to, before.total, now.number, true};
}

PassBar counterOfSegments(const Season& season, const PassBar& before, bool wasLadderOpened) {
    const PassBar now = segmentBar(season);
    const bool isDone = season.areAllSegmentsCompleted(), hasAdvanced = before.number < now.number || isDone;
    if (season.progress.mainShownAfterSegmentWin) {
        if (isDone) return still(now.total, now.total, now.number);
        return hasAdvanced || wasLadderOpened ? now
                                              : PassBar{before.from, now.to, before.total, before.number};
    }
    if (hasAdvanced) return {before.from, before.total, before.total, before.number};
    const auto& completed = season.progress.completedSegments;
    // The level advanced nothing, but an earlier win is still unseen, so the step reached then
    // stays full. A free step has no way to show and falls back to the present bar.
    const SeasonPassSegmentData* last =
        completed.empty() ? nullptr : season.table.find(completed.back().index);
    return last && last->points > 0 ? still(last->points, last->points, before.number - 1) : now;
}

}  // namespace

double passBarFill(int current, int total) {
    if (current >= total) return 1;
    const double part = static_cast<double>(current) / total;
    if (total < 10) return part;
    // For 25 of 100 `way` is -0.5, the boost about 0.16 and the factor about 1.28, so the bar
    // looks 0.32 full.
    const double percent = std::trunc(part * 100), way = (percent - 50) / 50;
    const double boost = std::sqrt(total / 1000.0) * std::abs(way);
    const double factor =
        percent <= 70 ? 1 - way * way * way + boost : std::cbrt(way) + (percent < 90 ? boost : 0);
    return std::min(1.0, percent * factor / 100);
}

PassBar segmentBar(const Season& season) {
    if (season.table.segments.empty()) return {};
    const bool isDone = season.areAllSegmentsCompleted();
    const SeasonPassSegmentData* next = season.table.find(season.lastCompletedSegment() + 1);
    const SeasonPassSegmentData& target = isDone || !next ? season.table.segments.back() : *next;
    return still(isDone ? target.points : season.progress.collectedPoints, target.points, target.id);
}

PassBar bankBar(const Season& season) { return bankBarOf(season, season.pointsInBank()); }

PassBar currentBar(const Season& season) {
    return season.hasBank() && season.areAllSegmentsCompleted() ? bankBar(season) : segmentBar(season);
}

// With 30 of 50 coins on step 3, a win of 40 gives 30 to 50 for step 3, and once that is off the
// pending list and hasOpenedStep is set, 0 to 20 for step 4. The list is only read here: with the
// same front, a second call gives the same step again, from 0.
PassBar takeBarStep(Season& season, bool hasOpenedStep) {
    SeasonPassUserProgressData& progress = season.progress;
    const int next = season.lastCompletedSegment() + 1, before = progress.pointsBeforeUpdate;
    const std::vector<int>& toOpen = progress.pendingSegmentsUpdate;
    const int id = toOpen.empty() ? next : toOpen.front();
    const SeasonPassSegmentData* step = season.table.find(id);
    if (step && (!toOpen.empty() || before != progress.NONE || hasOpenedStep)) {
        progress.pointsBeforeUpdate = progress.NONE;
        const int to = id == next ? progress.collectedPoints : step->points;
        const bool isFromBefore = id > 1 && before != progress.NONE && before <= to;
        return {isFromBefore ? before : 0, to, step->points, id};
    }
    progress.pointsBeforeUpdate = progress.NONE;
    if (season.hasBank() && season.areAllSegmentsCompleted()) return takeBankStep(season);
    progress.pendingUpdatePoints = 0;  // the ladder may have grown since the bank was filled
    return segmentBar(season);
}

// The season comes by value, so that the step is taken from a copy and the real one still has it
// to show.
PassBar barBeforeShow(Season season) { return takeBarStep(season, false).atStart(); }

PassBar counterBar(const Season& season, const PassCounterBefore& before, bool wasLadderOpened) {
    // A full segment bar from before means that the ladder was already done. When this very level
    // completes the last step, the counter still shows that step, even if coins went on to the
    // bank.
    const bool isForBank = season.hasBank() && season.areAllSegmentsCompleted() && before.segment.isFull();
    return isForBank ? counterOfBank(season, before.bank, wasLadderOpened)
                     : counterOfSegments(season, before.segment, wasLadderOpened);
}

}  // namespace game

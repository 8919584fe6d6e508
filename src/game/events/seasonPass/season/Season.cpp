/*
 * Keeps the rules of one season: coins come in through addPoints, complete steps in their order
 * and then fill the bank, while collect and collectBank mark what is handed out. Along the way
 * complete and fillBank clear the flags for what the player has seen and note what the ladder has
 * still to show; nextMapStep reads those flags to choose what the map opens. join merges the
 * progress from another device, and the two change methods swap the configuration without touching
 * what was earned.
 */
#include "game/events/seasonPass/season/Season.h"

#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

/// When more steps than that were reached unseen, the ladder scrolls there and opens none of them.
constexpr int MOST_OPENINGS = 2;

// `auto&` lets the const lookup in reached and the changing ones in collect and join share this
// search.
auto findReached(auto& progress, int segment) {
    return std::ranges::find(progress.completedSegments, segment, &SeasonPassUserProgressSegment::index);
}

int highestOf(const SeasonPassUserProgressData& progress) {
    int last = 0;
    for (const auto& segment : progress.completedSegments) last = std::max(last, segment.index);
    return last;
}

// 1, 5, 10 and 15 pass, 2 to 4 don't; 0 passes too.
bool isWorthOpeningFor(int diamonds) {
    constexpr int STEP = 5;
    return diamonds == 1 || diamonds % STEP == 0;
}

}  // namespace

// ---- the ladder

int Season::lastCompletedSegment() const { return highestOf(progress); }

const SeasonPassUserProgressSegment* Season::reached(int segment) const {
    const auto found = findReached(progress, segment);
    return found == progress.completedSegments.end() ? nullptr : &*found;
}

bool Season::areAllSegmentsCompleted() const {
    return !table.segments.empty() && reached(table.segments.back().id);
}

// With 30 of 50 coins on step 3 and 100 needed for step 4, 40 new coins complete step 3 and leave
// 20 on step 4. Before the welcome all points are handed back.
int Season::addPoints(int points) {
    if (!progress.welcomeShown || points <= 0) return points;
    if (!areAllSegmentsCompleted()) {
        progress.pointsBeforeUpdate = progress.collectedPoints;
        // Each round completes the step it found, which raises lastCompletedSegment; otherwise the
        // loop would find the same step for ever.
        while (const SeasonPassSegmentData* next = table.find(lastCompletedSegment() + 1)) {
            const int missing = next->points - progress.collectedPoints;
            if (points < missing) {
                progress.collectedPoints += points;
                return 0;
            }
            // After a change to a cheaper ladder `missing` can be below 0, and the surplus then
            // returns to the points: 80 collected for a step of 50, with 10 new coins, leave 40
            // for the next.
            points = MathUtils::addUpToLimit(points, -missing);
            complete(next->id);
            if (points == 0) return 0;
        }
    }
    return fillBank(points) ? 0 : points;
}

void Season::complete(int segment) {
    progress.mainShownAfterSegmentWin = false;
    progress.completedSegments.push_back({segment});
    // Step 0 may come late, when coins already lie towards step 1, so it must not clear them.
    if (segment > 0) {
        progress.collectedPoints = 0;
        progress.pendingSegmentsUpdate.push_back(segment);
    }
    // With the ladder last scrolled to step 3, reaching 5 keeps 4 and 5 waiting, while reaching 6
    // clears them all.
    if (segment - progress.lastUpdatedSegment > MOST_OPENINGS) progress.pendingSegmentsUpdate.clear();
}

void Season::completeFirstSegment() {
    const SeasonPassSegmentData* first = table.find(0);
    // A second entry for step 0 would make owedPrizes list its prizes twice.
    if (first && first->points == 0 && !reached(0)) complete(0);
}

void Season::join(const SeasonPassUserProgressData& elsewhere) {
    const auto way = [](const SeasonPassUserProgressData& one) {
        return std::tuple(highestOf(one), one.collectedPoints, one.bonusBankPoints);
    };
    // Compares the highest step first, then the coins, then the bank. It has to come before the
    // steps are merged, which would raise our own highest step.
    if (way(progress) < way(elsewhere)) {
        progress.collectedPoints = elsewhere.collectedPoints;
        // The cast resets only the shown part; the rest of the progress stays.
        static_cast<SeasonPassShownProgress&>(progress) = {};  // he has seen that there
    }
    for (const SeasonPassUserProgressSegment& theirs : elsewhere.completedSegments) {
        auto ours = findReached(progress, theirs.index);
        if (ours == progress.completedSegments.end())
            ours = progress.completedSegments.insert(ours, {theirs.index});
        ours->freePrizeCollected |= theirs.freePrizeCollected;
        ours->paidPrizeCollected |= theirs.paidPrizeCollected;
    }
    // Both devices count the same season's total, so the larger one counts, not the sum. The
    // points must be raised before emptyBank, or a larger paid sum from elsewhere could push
    // pointsInBank below 0.
    progress.bonusBankPoints = std::max(progress.bonusBankPoints, elsewhere.bonusBankPoints);
    emptyBank(elsewhere.bonusBankPaid);
    progress.paidPrizesUnlocked |= elsewhere.paidPrizesUnlocked;
    progress.wasPassUsed |= elsewhere.wasPassUsed;
    progress.welcomeShown |= elsewhere.welcomeShown;
    forgetUnknownSteps();
}

// ---- the bank

bool Season::hasBank() const {
    return bank.enabled && bank.exchangeRate > 0 &&
           std::ranges::find(bank.typeIds, progress.typeId) != bank.typeIds.end();
}

bool Season::fillBank(int points) {
    if (!hasBank() || isBankFull() || progress.bonusBankCollected) return false;
    const int diamonds = diamondsOf(pointsInBank());
    // The coins go in whole, even past the capacity; diamondsInBank cuts that off when it counts.
    progress.bonusBankPoints = MathUtils::addUpToLimit(progress.bonusBankPoints, points);
    progress.pendingUpdatePoints = MathUtils::addUpToLimit(progress.pendingUpdatePoints, points);
    if (diamondsOf(pointsInBank()) > diamonds) progress.mainShownAfterBonusBankUpdate = false;
    return true;
}

void Season::emptyBank(int paid) {
    // `paid` is the total ever paid out, not an addition, so an older and smaller total changes
    // nothing.
    progress.bonusBankPaid = std::max(progress.bonusBankPaid, paid);
    // takeBankStep subtracts the waiting coins from those in the bank, so there must not be more
    // of them.
    progress.pendingUpdatePoints = std::min(progress.pendingUpdatePoints, pointsInBank());
}

bool Season::takesPoints() const { return !areAllSegmentsCompleted() || (hasBank() && !isBankFull()); }

// ---- what is owed

bool Season::isOwed(SeasonPassPrize prize) const {
    const SeasonPassUserProgressSegment* step = reached(prize.segment);
    if (!step || !table.find(prize.segment)) return false;
    // Once the pass is paid for, the paid prizes of steps reached earlier are owed as well.
    return prize.isFree ? !step->freePrizeCollected
                        : progress.paidPrizesUnlocked && !step->paidPrizeCollected;
}

std::vector<SeasonPassPrize> Season::owedPrizes() const {
    std::vector<SeasonPassPrize> owed;
    for (const auto& step : progress.completedSegments)
        for (const bool isFree : {true, false})
            if (isOwed({step.index, isFree})) owed.push_back({step.index, isFree});
    return owed;
}

bool Season::isEverythingCollected() const {
    return areAllSegmentsCompleted() && progress.paidPrizesUnlocked && owedPrizes().empty();
}

bool Season::collect(SeasonPassPrize prize) {
    if (!isOwed(prize)) return false;
    // isOwed has just found this step, so the search can't end in nothing.
    SeasonPassUserProgressSegment& step = *findReached(progress, prize.segment);
    (prize.isFree ? step.freePrizeCollected : step.paidPrizeCollected) = true;
    return true;
}

std::optional<int> Season::collectBank() {
    // Nothing and 0 differ: 40 coins at 100 for a diamond give 0, and the bank stays uncollected.
    if (!progress.paidPrizesUnlocked || progress.bonusBankCollected || pointsInBank() == 0) return {};
    const int diamonds = diamondsInBank();
    if (diamonds > 0) {
        progress.bonusBankCollected = true;
        // The whole sum counts as paid: 250 coins at that rate give 2 diamonds, and the other 50
        // are gone too. The diamonds are counted before this, as the bank is empty afterwards.
        emptyBank(progress.bonusBankPoints);
    }
    return diamonds;
}

bool Season::owesAnything() const {
    const bool owesDiamonds =
        progress.paidPrizesUnlocked && !progress.bonusBankCollected && diamondsInBank() > 0;
    return owesDiamonds || !owedPrizes().empty();
}

// ---- another configuration

void Season::change(SeasonPassSegmentsData newTable) {
    // Runs while `table` is still the old ladder, where the earned prizes are. If steps 1 to 5
    // were reached and the new ladder has only 1 to 3, then 4 and 5 are appended and the ladder
    // ends, completed, at 5.
    for (const auto& step : progress.completedSegments) {
        const SeasonPassSegmentData* earned = table.find(step.index);
        if (!earned) continue;
        const auto next = std::ranges::find(newTable.segments, step.index, &SeasonPassSegmentData::id);
        if (next != newTable.segments.end())
            *next = *earned;
        else  // the end of the list is the end of the ladder
            newTable.segments.insert(step.index == 0 ? newTable.segments.begin() : next, *earned);
    }
    table = std::move(newTable);
    forgetUnknownSteps();
}

/// On a new phone the player's coins may be there before any terms.
void Season::change(const SeasonPassBonusBankConfig& newBank) {
    // bonusBankPoints doesn't fall when the bank is paid out, so even an emptied bank keeps its
    // terms.
    if (progress.bonusBankPoints == 0 || bank.exchangeRate == 0) bank = newBank;
}

void Season::forgetUnknownSteps() {
    if (table.segments.empty()) return;
    std::erase_if(progress.completedSegments, [this](const auto& step) { return !table.find(step.index); });
}

// ---- the map

SeasonPassMapStep nextMapStep(const Season& season, bool isOver, bool isLastDue) {
    using enum SeasonPassMapStep;
    const SeasonPassUserProgressData& progress = season.progress;
    // The order of these checks is the priority: settling the last season goes before everything
    // else, even the welcome.
    if (isLastDue) return SETTLE_LAST;
    if (!progress.welcomeShown) return isOver ? NONE : WELCOME;
    const bool hasNewDiamonds = season.hasBank() && season.areAllSegmentsCompleted() &&
                                !progress.mainShownAfterBonusBankUpdate &&
                                isWorthOpeningFor(season.diamondsOf(season.pointsInBank()));
    if (!isOver && (hasNewDiamonds || !progress.mainShownAfterSegmentWin)) return LADDER;
    const bool isDone = isOver || (season.isEverythingCollected() && progress.bonusBankCollected);
    return isDone && !progress.timerCompletedShown ? SEASON_OVER : NONE;
}

bool isIconDue(const Season& season, bool isOver) {
    if (isOver || !season.progress.welcomeShown) return false;
    // With a bank the icon stays after the last prize is taken, until the bank itself is
    // collected.
    return season.hasBank() ? !season.progress.bonusBankCollected : !season.isEverythingCollected();
}

}  // namespace game

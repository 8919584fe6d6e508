/*
 * Works out from a season what the ladder has to show: the state of a step, the step to scroll to,
 * whether to offer the golden pass, and the words of the bank. It reads the season and changes
 * nothing. Steps in pendingSegmentsUpdate are still drawn as closed, and both stateOnLadder and
 * stepToSee go by the first of them.
 */
#include "game/events/seasonPass/season/LadderState.h"

namespace game {

namespace {

PrizeState paidStateOf(const Season& season, int segment, bool isOpen, bool isLocked) {
    using enum PrizeState;
    // The lock goes before the rest, so with areLocksShown even a prize already taken shows as
    // locked.
    if (isLocked) return isOpen ? LOCKED : LOCKED_AHEAD;
    if (!isOpen) return AHEAD;
    // reached may give null, but isOpen is true only where it didn't.
    return season.reached(segment)->paidPrizeCollected ? TAKEN : READY;
}

PrizeState freeStateOf(const Season& season, int segment, bool isOpen) {
    using enum PrizeState;
    if (!isOpen) return AHEAD;
    return season.reached(segment)->freePrizeCollected ? TAKEN : READY;
}

}  // namespace

LadderStepState stateOnLadder(const Season& season, int segment, LadderView view) {
    const std::vector<int>& toOpen = season.progress.pendingSegmentsUpdate;
    // With 4 as the last completed step and 3 and 4 pending, the border is 3: both stay closed and
    // the line is at 3. With none pending it is 5. This counts on the lowest pending step coming
    // first.
    const int last = season.lastCompletedSegment(), border = toOpen.empty() ? last + 1 : toOpen.front();
    // Claim-all sits on the step after the last completed one, or on that one itself when no
    // further step exists.
    const int claimAll = season.areAllSegmentsCompleted() ? last : last + 1;
    const bool isOpen = season.reached(segment) && (toOpen.empty() || segment < border);
    const bool isLocked = !season.progress.paidPrizesUnlocked || view.areLocksShown;
    return {.isOpen = isOpen,
            .free = freeStateOf(season, segment, isOpen),
            .paid = paidStateOf(season, segment, isOpen, isLocked),
            .hasLine = segment == border,
            .hasClaimAll = view.isClaimAllWorth && toOpen.empty() && segment == claimAll};
}

int stepToSee(const Season& season) {
    const std::vector<int>& toOpen = season.progress.pendingSegmentsUpdate;
    if (!toOpen.empty()) return toOpen.front();
    // Once the last step is done, the next number has no row: with 30 as the last id, 31 is held
    // to 30.
    return std::min(season.table.segments.back().id, season.lastCompletedSegment() + 1);
}

bool isGoldenPassToBeOffered(const Season& season) {
    constexpr int FAR = 10;
    return season.lastCompletedSegment() >= FAR && !season.progress.paidPrizesUnlocked &&
           !season.progress.prizedPurchaseShown;
}

BankWords bankWords(const Season& season) {
    constexpr BankWords WORDS[2][3] = {
        {{"season_bonus_bank_not_paid_desc1"_text, "season_bonus_bank_not_paid_pop_up1"_text},
         {"season_bonus_bank_not_paid_desc2"_text, "season_bonus_bank_not_paid_pop_up2"_text},
         {"season_bonus_bank_not_paid_desc3"_text, "season_bonus_bank_not_paid_pop_up3"_text}},
        {{"season_bonus_bank_paid_desc1"_text, "season_bonus_bank_paid_pop_up1"_text},
         {"season_bonus_bank_paid_desc2"_text, "season_bonus_bank_paid_pop_up2"_text},
         {"season_bonus_bank_paid_desc3"_text, "season_bonus_bank_paid_pop_up3"_text}}};
    // A full bank outranks a finished ladder. The bool then picks the row, false being 0 and true
    // 1.
    const int phase = season.isBankFull() ? 2 : season.areAllSegmentsCompleted() ? 1 : 0;
    return WORDS[season.progress.paidPrizesUnlocked][phase];
}

}  // namespace game

#pragma once
#include "game/events/seasonPass/season/Season.h"
#include "game/names/TextKey.h"

namespace game {

/// How a prize stands in its row.
enum class PrizeState {
    AHEAD,
    READY,  // to be taken
    TAKEN,
    LOCKED_AHEAD,  // neither reached nor paid for
    LOCKED
};
constexpr bool isBehindLock(PrizeState state) {
    return state == PrizeState::LOCKED || state == PrizeState::LOCKED_AHEAD;
}

/// How a step looks on the ladder.
struct LadderStepState {
    bool isOpen = false;  // in the light
    PrizeState free = PrizeState::AHEAD, paid = PrizeState::AHEAD;
    bool hasLine = false;  // above it ends what is reached
    bool hasClaimAll = false;

    PrizeState of(SeasonPassPrize prize) const { return prize.isFree ? free : paid; }
    bool operator==(const LadderStepState&) const = default;
};

/// A step that is reached but hasn't opened before the player's eyes still looks closed.
struct LadderView {
    bool areLocksShown = false;    // they are about to spring open
    bool isClaimAllWorth = false;  // so many gifts wait
};
LadderStepState stateOnLadder(const Season& season, int segment, LadderView view);

/// The step that the player should see: the first to open before his eyes, or else the one he is on his way
/// to.
int stepToSee(const Season& season);
/// Who has come far without the golden pass is shown once what it would have given him.
bool isGoldenPassToBeOffered(const Season& season);

/// The words beside the bank, and those after a tap on it.
struct BankWords {
    TextKey description, hint;
};
BankWords bankWords(const Season& season);

}  // namespace game

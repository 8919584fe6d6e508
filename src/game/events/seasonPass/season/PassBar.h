#pragma once
#include "game/events/seasonPass/season/Season.h"

namespace game {

/// What a bar of the pass shows: it fills from one value to the other.
struct PassBar {
    int from = 0, to = 0, total = 0;
    int number = 0;  // of the step, or the diamonds in the bank
    bool isBank = false;

    PassBar atStart() const { return {from, from, total, number, isBank}; }
    bool moves() const { return from != to; }
    bool isFull() const { return to >= total; }
    bool operator==(const PassBar&) const = default;
};

/// How full it looks, from 0 to 1. The first coins of a long way show more than the later ones.
double passBarFill(int current, int total);

// Standing still, as things are.

PassBar segmentBar(const Season& season);
PassBar bankBar(const Season& season);
/// The one of the two that grows now.
PassBar currentBar(const Season& season);

/// The next that the open ladder shows, until it gives one that doesn't move: a step that fills, the coins
/// towards the one after it, the bank, diamond by diamond. It forgets what it has given.
PassBar takeBarStep(Season& season, bool hasOpenedStep);
/// How it stands as the ladder opens, where the first of them will begin.
PassBar barBeforeShow(Season season);

/// What the counter around a level compares with.
struct PassCounterBefore {
    PassBar segment, bank;
};
/// From how it was before the level to what the win has brought. A step that was reached and not yet looked
/// at stays there, full.
PassBar counterBar(const Season& season, const PassCounterBefore& before, bool wasLadderOpened);

}  // namespace game

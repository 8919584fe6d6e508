#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"
#include "game/calendar/OwnLevels.h"

namespace game {

struct BoardSetup;

/// The event's own levels, which pay for the things at its location: the fair in the pieces of one colour,
/// the cards in what bombs throw after the win.
struct BuildLevels {
    static OwnLevels card();

    static void setUp(BoardSetup& setup);
    /// What the running level has paid so far, before any multiplier.
    static int currencyGrabbed();
    static Value noteWin(bool isNew);
    static void bookWin(const Value& note);
    static void bookLoss();
};

}  // namespace game

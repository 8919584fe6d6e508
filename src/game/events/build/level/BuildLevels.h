#pragma once
#include "core/Record.h"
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

    /// A level was won, perhaps before the program ended. What belongs to another event is dropped.
    struct Win {
        std::string event;
        double window = 0;
        int level = 0, currency = 0;

        static constexpr auto fields = record<&Win::event, &Win::window, &Win::level, &Win::currency>();
    };
    static void book(const Win& win);
    static Value noteWin(bool isNew);
    static void bookWin(const Value& note) { book(fromValue<Win>(note)); }
    static void bookLoss();
};

}  // namespace game

#pragma once
#include "tests/support/TestGame.h"

namespace game {

/// What somebody does with an event who comes by every day. Its levels count as won without a board; the way
/// to its end, and all that it pays, is the event's own.
struct EventOfTheYear {
    std::string_view name;
    /// Tells the one that is on for this player from all others; "" between two of them. Without it, it is a
    /// present that comes by itself.
    std::string (*run)() = nullptr;
    void (*play)(TestGame& game) = nullptr;
    /// Its last step is done. Without it, there is none.
    bool (*isFinished)() = nullptr;
    std::string_view source = {};      // of what it pays, in the logs. Without it, that is no goods
    std::string_view welcome = {};     // the dialog that comes once, when it begins
    std::string (*place)() = nullptr;  // where it is this time, if it looks different there
};

const std::vector<EventOfTheYear>& eventsOfTheYear();

}  // namespace game

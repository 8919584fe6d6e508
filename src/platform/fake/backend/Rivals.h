#pragma once
#include "core/Value.h"

namespace platform {

/// Players of one league who race against each other.
struct RaceGroup {
    int race, league, number;
    bool hasCoins;
    double start, end;  // of the race
    double beginning;   // of the group
};

/// Whom one races against in a game without a server. They live by the clock, and don't watch the player.
/// Nothing is stored: a restart finds the same people, as far as they have come by now. The weakest make room
/// for players.
core::Value::List rivalsOf(const RaceGroup& group, int places, int players, double now);

}  // namespace platform

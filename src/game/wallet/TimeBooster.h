#pragma once
#include "game/names/TextKey.h"

namespace game {

/// One of the three boosters that are taken into a level.
struct TimeBooster {
    /// The first three are the types. A level's choice has the others for what is free for a time.
    enum Id { HORIZONTAL, VERTICAL, MOVES, HORIZONTAL_TIME = 10, VERTICAL_TIME, MOVES_TIME };
    static constexpr Id TYPES[] = {HORIZONTAL, VERTICAL, MOVES};

    static constexpr bool isUnlimitedBooster(Id id) { return id >= HORIZONTAL_TIME; }
    static constexpr Id typeOf(Id id) { return Id(id % HORIZONTAL_TIME); }
    static constexpr Id unlimited(Id type) { return Id(type + HORIZONTAL_TIME); }
    static const TimeBooster& of(Id id);

    std::string_view boosterName;
    MovieName movieName;
    double degrees;  // by which its movies are turned
    StaticMovieName purchaseFrame;
    TextKey description;
};

}  // namespace game

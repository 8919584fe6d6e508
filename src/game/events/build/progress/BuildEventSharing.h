#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// The player's other devices, and other people on this one: what the event's card tells of both classes.
struct BuildEventSharing {
    static void merge(const Value& player, Value& update);

    static Value putAway();
    static void takeOut(const Value& kept);
    static void join(const Value& kept);
};

}  // namespace game

#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// The pass in the player's record on the server, for his other devices: his seasons, and the coins that
/// nobody has taken yet.
struct SeasonPassRemoteDataResolver {
    /// Takes from the record what is new, and adds to the update what the server doesn't know yet.
    static void merge(const Value& player, Value& update);
    /// The server has it.
    static void onMerged(const Value& update);
};

}  // namespace game

#pragma once
#include "core/Value.h"

namespace game {

/// Not built yet: merges the season pass with the player's record. Both fill `toWrite`, and tell whether it
/// has to be written.
class SeasonPassRemoteDataResolver {
public:
    static bool syncPurchase(const core::Value& /*player*/, core::Value& /*toWrite*/) { return false; }
    static bool syncCoins(const core::Value& /*player*/, core::Value& /*toWrite*/) { return false; }
};

}  // namespace game

#pragma once
#include "core/Value.h"

namespace game {

/// Not built yet: merges the collection with the player's record.
class CollectionRemoteDataResolver {
public:
    /// Fills `toWrite`, and tells whether it has to be written.
    static bool sync(const core::Value& /*player*/, core::Value& /*toWrite*/) { return false; }
};

}  // namespace game

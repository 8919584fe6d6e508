#pragma once
#include <map>
#include <string_view>

#include "game/app/Framework.h"

namespace game {

/// Counts what lives, by class. Whoever looks for what has outlived its use compares two such counts.
class MemoryTracker {
public:
    using Counts = std::map<std::string_view, int>;

    /// Once all that has ended is gone.
    static void count(const Callback<Counts>& done);
    /// The same for the log.
    static void gcAndCheck();
};

}  // namespace game

#pragma once
#include <map>
#include <string_view>

#include "game/app/Framework.h"

namespace game {

/// Tells what lives, by class. Whoever looks for what has outlived its use compares two such counts.
class MemoryTracker : public Object {
public:
    using Counts = std::map<std::string_view, int>;

    static MemoryTracker* getInstance() { return singleton<MemoryTracker>(); }

    /// Waits until all that has ended is gone, writes the counts to the log, and sends them.
    static void gcAndCheck();
    EventSender<Counts> checked{this};
};

}  // namespace game

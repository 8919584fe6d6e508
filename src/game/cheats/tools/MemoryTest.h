#pragma once
#include <deque>

#include "game/cheats/tools/MemoryTracker.h"
#include "game/kit/views/Controller.h"
#include "platform/Job.h"

namespace game {

/// Visits each screen and each developers' dialog, and comes back to the map. What has grown between the two
/// counts there has outlived its use.
class MemoryTest : public Controller {
public:
    void start();

private:
    struct Stop {
        std::string name;
        std::function<void()> visit;
    };
    static std::deque<Stop> route();

    void visitNext();
    void onCounted(const MemoryTracker::Counts& counts);
    void tellWhatGrew(const MemoryTracker::Counts& now) const;

    std::deque<Stop> _stops;
    MemoryTracker::Counts _first;
    platform::Job _visit;
};

}  // namespace game

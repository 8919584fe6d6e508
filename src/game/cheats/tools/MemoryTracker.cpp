#include "game/cheats/tools/MemoryTracker.h"

#include "core/Object.h"
#include "game/kit/tools/Log.h"
#include "platform/Time.h"

namespace game {

namespace {

constexpr double UNTIL_COUNT = 100;  // milliseconds: a few frames, after each of which the bin is emptied

void countAll() {
    MemoryTracker::Counts counts;
    int sum = 0;
    for (const auto& [name, count] : livingObjects()) {
        counts[name] += count;
        sum += count;
    }
    std::string text;
    for (const auto& [name, count] : counts) text += join("\n  ", name, " ", count);
    Log::dev(join("Living objects:", text, "\nCount:", sum));
    MemoryTracker::getInstance()->checked.dispatch(counts);
}

}  // namespace

void MemoryTracker::gcAndCheck() {
    global<platform::Time>()->after(UNTIL_COUNT, on(getInstance(), countAll)).detach();
}

}  // namespace game

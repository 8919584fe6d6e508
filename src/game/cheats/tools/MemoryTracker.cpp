/*
 * Counts the living objects by name, a moment after being asked, so that those already let go have
 * time to disappear. The result goes to a callback, or to the log with gcAndCheck().
 */
#include "game/cheats/tools/MemoryTracker.h"

#include "game/app/Application.h"
#include "game/kit/tools/Log.h"
#include "platform/Time.h"

namespace game {

namespace {

constexpr double UNTIL_COUNT = 100;  // milliseconds: a few frames, after each of which the bin is emptied

void tellCounts(const MemoryTracker::Counts& counts) {
    std::string text = "Living objects:";
    for (const auto& [name, count] : counts) text += join("\n  ", name, " ", count);
    Log::dev(text);
}

}  // namespace

void MemoryTracker::count(const Callback<Counts>& done) {
    const auto count = [done] {
        Counts counts;
        // Adds up, so entries that share a name become one sum.
        for (const auto& [name, living] : livingObjects()) counts[name] += living;
        done(counts);
    };
    global<platform::Time>()->after(UNTIL_COUNT, on(app(), count)).detach();
}

void MemoryTracker::gcAndCheck() { count(always(tellCounts)); }

}  // namespace game

#pragma once
#include <functional>
#include <optional>
#include <string_view>

#include "core/Context.h"
#include "core/EventSender.h"

namespace game {

/// The few things that rooms below ask of one certain event, most of them for the logs. The start fills them
/// in; each has "nothing" for an answer.
struct EventFacts {
    static EventFacts& get() { return *core::singleton<EventFacts>(); }

    std::function<bool()> isPassOn = [] { return false; };  // the season pass
    std::function<int()> passStage = [] { return -1; };     // its, or -1 without one
    std::function<int()> passPoints = [] { return 0; };     // that the last win has brought it
    std::function<bool()> isRaceOn = [] { return false; };
    std::function<bool()> isStreakOn = [] { return false; };  // it has put boosters into the running level
    // On the way to a chest, or to its key, that is on the map.
    std::function<bool(int level)> isChestLevel = [](int) { return false; }, isKeyLevel = isChestLevel;
    /// From a chest to its key. Nothing while there can be none.
    std::function<std::optional<int>()> levelsToKey = [] { return std::optional<int>(); };
    /// An item of the album that was given. `crowns` is what a double is worth.
    struct Treasure {
        int order = 0, page = 0;
        std::optional<int> crowns = {};
    };
    /// The next of which the logs haven't heard; it came from there.
    std::function<std::optional<Treasure>(std::string_view location)> nextTreasure = [](std::string_view) {
        return std::optional<Treasure>();
    };
    /// The shop's packs of diamonds hold twice as many, and say so. The event tells when that begins and
    /// ends.
    std::function<bool()> areDiamondsDoubled = [] { return false; };
    std::function<bool()> isSaleForPayers = [] { return false; };  // the story sale
    std::function<int()> wheelAdverts = [] { return 0; };          // that have turned the fortune wheel today
    core::EventSender<> doublingChanged;
};

}  // namespace game

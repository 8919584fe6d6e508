#pragma once
#include "game/events/seasonPass/season/Season.h"

namespace game {

/// The ladders that the studio has set up, one for each look.
class PassLadders {
public:
    /// Nothing when there is none for that look. It throws when a player would get stuck on it.
    static std::optional<SeasonPassSegmentsData> find(std::string_view typeId);

    /// Gives the season its ladder. False when it has that already, or there is none. The map asks at every
    /// visit, and it is hardly ever another one.
    bool supply(Season& season);
    /// The season isn't the one that was supplied.
    void forget() { _supplied = {}; }

private:
    std::tuple<Value, std::string, int> _supplied;  // all ladders, and the season that got its own
};

}  // namespace game

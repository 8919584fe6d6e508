#pragma once
#include <optional>

#include "game/board/Chance.h"
#include "tools/levels/Layout.h"

namespace game {
class GameLocation;
}

namespace levels {

/// A swap, or with both cells the same a bomb that is set off where it stands.
struct Move {
    Cell from, to;

    bool operator==(const Move&) const = default;
};

/// Plays as a fair player does: overlooks some moves, weighs only what the others do at once, and now and
/// then takes any. It knows neither what will fall nor how many moves are left, and uses no booster.
class Bot {
public:
    struct Habits {
        double attention = 0.7;  // the chance to notice a move
        double whim = 0.1;       // and to take one without thought
    };
    static const Habits FAIR, THOUGHTLESS, FLAWLESS;

    explicit Bot(uint64_t seed, Habits habits = FAIR) : _chance(seed), _habits(habits) {}

    /// Nothing when there is no move.
    std::optional<Move> choose(const GameLocation& board);

private:
    Chance _chance;
    Habits _habits;
};

}  // namespace levels

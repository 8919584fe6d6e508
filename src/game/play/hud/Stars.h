#pragma once
#include <array>

namespace game {

class GameLocation;
struct LevelData;

/// How many stars a level has earned so far: by its score, or by the pieces collected for its goals.
struct Stars {
    std::array<int, 3> thresholds;  // never 0
    int progress = 0;

    Stars(const LevelData& level, int totalGoal);
    explicit Stars(const GameLocation& board);

    /// As if the moves that are left went as well as those before, for a win whose end phase nobody sees.
    static Stars withMovesLeft(const GameLocation& board);

    int count() const;
    /// How much of the bar so much progress fills, from 0 to 1.
    double partOf(int value) const;
};

}  // namespace game

#pragma once
#include <span>

#include "game/board/Grid.h"
#include "game/levels/lessons/TipData.h"

namespace game {

/// The steps that teach something on a level of the map. They fit its board, cell for cell.
struct TipScript {
    int levelNum;
    /// Of the first new pieces, on every play: so each step finds the line that it promises.
    std::vector<int> fallingColors;
    std::vector<TipData> steps;

    /// Not at a move that a step asks for, unless the lesson is about a booster.
    bool canUseBoostersDuringTip(int moveIndex) const;
    /// Whether what a step asks for can be done on these pieces, and does what the step shows.
    bool fits(size_t stepIndex, const TileMatrix& tiles) const;
};

/// All lessons of the game, as plain data.
class TipFactory {
public:
    static std::span<const TipScript> scripts();
    /// Nothing for a level without a lesson.
    static const TipScript* scriptOf(int levelNum);
    static bool isTipInTheLevel(int levelNum) { return scriptOf(levelNum); }
    /// The level's falling colours; most have none.
    static std::vector<int> getTipDataByLevelNum(int levelNum);
};

}  // namespace game

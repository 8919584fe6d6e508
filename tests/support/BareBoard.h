#pragma once
#include "game/board/GameLocation.h"

namespace game {

/// A running board of one cell that nobody sees, for tests of what only asks whether a level runs.
inline GameLocation* startBareBoard() {
    const auto level = std::make_shared<LevelData>();
    level->moves = 1;
    level->colors = {1};
    level->tileMatrixArray = {{4}};
    return GameLocation::createInstance({.level = level, .hasShow = false});
}

}  // namespace game

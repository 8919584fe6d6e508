#pragma once
#include "game/board/LevelData.h"

namespace game {

/// The game has started, and no curtain is up.
bool canOpenLevelAtOnce();
/// For developers, scripts and tests: opens a level as if the player had won all before it, and no more.
void openLevelAtOnce(int levelNum);
/// The same with a board of one's own. One without a number is neither a lesson nor hard.
void openLevelAtOnce(LevelData level);

}  // namespace game

#pragma once
#include "game/board/LevelData.h"

namespace levels {

/// Throws unless the level is valid, its lesson runs, and the bot wins it with a star. The game must have
/// started.
void prove(const game::LevelData& level);

}  // namespace levels

#pragma once
#include "game/board/LevelData.h"
#include "game/kit/views/View.h"

namespace game {

/// A level's board as one still picture, from 0 0. It is made of the game's own pieces, which are gone when
/// this returns. The colours that a level leaves to chance are others each time.
Group* drawPreview(const LevelData& level);

}  // namespace game

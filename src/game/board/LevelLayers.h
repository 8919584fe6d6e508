#pragma once
#include "game/app/Framework.h"

namespace game {

/// What lies above what on a board.
class LevelLayers : public Object {};

}  // namespace game

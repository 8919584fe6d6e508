#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: what lies above what on a board.
class LevelLayers : public Object {};

}  // namespace game

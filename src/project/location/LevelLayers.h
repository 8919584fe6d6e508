#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// What lies above what on a board.
class LevelLayers : public Object {};

}  // namespace game

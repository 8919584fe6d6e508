#pragma once
#include "game/play/LevelScreen.h"

namespace game {

/// Not built yet: a level of the expedition.
class ExpeditionLevelScreen : public LevelScreen {};

}  // namespace game

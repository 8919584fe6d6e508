#pragma once
#include "game/calendar/LevelLook.h"

namespace game {

/// Levels in a house under the ice, and the six dialogs around them, in which the squirrel waits and worries.
const LevelLook& expeditionLevelLook();

}  // namespace game

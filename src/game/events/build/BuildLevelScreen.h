#pragma once
#include "game/play/LevelScreen.h"

namespace game {

/// Not built yet: a level of the build event.
class BuildLevelScreen : public LevelScreen {};

}  // namespace game

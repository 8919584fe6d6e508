#pragma once
#include "game/calendar/LevelLook.h"

namespace game {

/// The levels of the event in play: its place behind the board, its frames, voices and music around it.
const LevelLook& buildLevelLook();

}  // namespace game

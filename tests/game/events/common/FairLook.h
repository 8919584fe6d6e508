#pragma once
#include "game/calendar/LevelLook.h"

namespace game {

/// Six dialogs in the art of the winter fair, as it lies on the server.
const LevelLook& fairLook();

}  // namespace game

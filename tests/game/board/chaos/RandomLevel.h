#pragma once
#include "game/board/Chance.h"
#include "game/board/LevelData.h"

namespace game {

/// A level that nobody has designed: any size, with holes, and a few kinds of floors, covers and obstacles
/// strewn over it. It may be won at once, or never.
LevelData randomLevel(Chance& chance);

}  // namespace game

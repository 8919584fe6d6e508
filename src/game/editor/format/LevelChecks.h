#pragma once
#include "game/app/Framework.h"
#include "game/board/LevelData.h"

namespace game {

/// What keeps a level from being tried out and saved, for the designer to read. Nothing when it is complete.
std::vector<std::string> canSaveLevel(const LevelData& level);

}  // namespace game

#include "game/events/levelUp/LevelUpManager.h"

#include "game/app/AppData.h"

namespace game {

void LevelUpManager::clearProgress() { appData()->levelUp.data = {}; }

}  // namespace game

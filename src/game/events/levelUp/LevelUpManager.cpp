#include "game/events/levelUp/LevelUpManager.h"

#include "game/app/AppData.h"
#include "game/events/levelUp/LevelUpSavableData.h"

namespace game {

void LevelUpManager::clearProgress() { appData()->levelUp->data = {}; }

}  // namespace game

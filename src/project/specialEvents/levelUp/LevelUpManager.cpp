/*
 * Puts the level-up data in appData back to its defaults.
 */
#include "project/specialEvents/levelUp/LevelUpManager.h"

#include "project/app/AppData.h"

namespace game {

void LevelUpManager::clearProgress() { appData()->levelUp.data = {}; }

}  // namespace game

#include "game/levels/booking/LevelStart.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/levels/booking/AdaptiveSystemComplexManager.h"

namespace game {

void bookLevelStart() {
    AdaptiveSystemComplexManager::getInstance()->initLevelCheckPoints();
    AppData* data = appData();
    if (!data->arePlayableLevel) return;
    const int level = data->lastLostLevel = data->levelNum;
    data->levelsLoseData->saveLevelLose(level, GameMode::GetMode(), false);
    if (GameMode::isNormal() && level == data->maxDoneLevel() + 1) ++data->maxDonePlayCount;
    data->write();
}

}  // namespace game

#include "game/levels/booking/LevelStart.h"

#include "game/analytics/experiments/AdaptiveSystemComplexManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/levels/LevelsLoseData.h"

namespace game {

void bookLevelStart() {
    AppData* data = appData();
    const int level = data->lastLostLevel = data->levelNum;
    data->levelsLoseData->saveLevelLose(level, GameMode::GetMode(), false);
    if (GameMode::isNormal() && level == data->maxDoneLevel() + 1) ++data->maxDonePlayCount;
    const CompetitionManager* race = app()->eventsManager->competitions;
    data->lastLevelCompetitionHuskyMultiplier =
        race && race->eventType == "Husky" ? race->getMultiplier(level) : 0;
    data->write();
    AdaptiveSystemComplexManager::getInstance()->initLevelCheckPoints();
}

}  // namespace game

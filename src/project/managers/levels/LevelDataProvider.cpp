/*
 * Answers by an event instead of a result: complete for levels from 1 to LEVEL_COUNT, an error for
 * others, such as 0.
 */
#include "project/managers/levels/LevelDataProvider.h"

#include "project/config/Config.h"

namespace game {

void LevelDataProvider::loadLevelDataByPreLevel(int levelNum) {
    if (levelNum >= 1 && levelNum <= Config::LEVEL_COUNT)
        loadLevelDataCompleteEvent.dispatch();
    else
        loadLevelDataErrorEvent.dispatch(join("There is no level ", levelNum));
}

}  // namespace game

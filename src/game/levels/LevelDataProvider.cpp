#include "game/levels/LevelDataProvider.h"

#include "game/app/Config.h"

namespace game {

void LevelDataProvider::loadLevelDataByPreLevel(int levelNum) {
    if (levelNum >= 1 && levelNum <= Config::LEVEL_COUNT)
        loadLevelDataCompleteEvent.dispatch();
    else
        loadLevelDataErrorEvent.dispatch(join("There is no level ", levelNum));
}

}  // namespace game

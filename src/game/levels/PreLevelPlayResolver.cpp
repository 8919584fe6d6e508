#include "game/levels/PreLevelPlayResolver.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/menu/FTUEManager.h"
#include "game/play/LevelScreen.h"

namespace game {

void PreLevelPlayResolver::resolveAction(const PreLevelData& data) {
    if (data.dialogParent == PreLevelData::LEVEL_PACK || data.dialogParent == PreLevelData::NO_CANDIES_DIALOG)
        fromLevelPack(data);
}

void PreLevelPlayResolver::fromLevelPack(const PreLevelData& data) {
    appData()->arePlayableLevel = true;
    FTUEManager::getInstance()->saveUncompletedPreLevelData(data);
    const bool isCollectible = std::ranges::count(appData()->collectiblesLevels, data.levelNum);
    app()->changeScreen(make<LevelScreen>(isCollectible, data.fromXmasToy));
}

}  // namespace game

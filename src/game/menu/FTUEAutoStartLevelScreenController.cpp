#include "game/menu/FTUEAutoStartLevelScreenController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/levels/FTUEManager.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/map/LevelPack.h"
#include "game/menu/MainMenu.h"

namespace game {

void FTUEAutoStartLevelScreenController::start() {
    _level = FTUEManager::getInstance()->uncompletedLevel.value_or(PreLevelData());
    _level.dialogParent =
        PreLevelData::LEVEL_PACK;  // whatever the save says: no other way leads to the level
    app()->levelDataProvider->loadLevelDataByPreLevel(
        _level.levelNum, tied<LevelAnswer>(on<&FTUEAutoStartLevelScreenController::onLevel>(this)));
}

void FTUEAutoStartLevelScreenController::onLevel(const LevelAnswer& answer) {
    if (answer.level) {
        appData()->levelNum = _level.levelNum;
        make<PreLevelPlayResolver>()->resolveAction(_level);
    } else {
        app()->goToMap();
    }
    MainMenu::loadUIBehindGate();
}

}  // namespace game

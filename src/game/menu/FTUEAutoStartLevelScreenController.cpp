#include "game/menu/FTUEAutoStartLevelScreenController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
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
    // The curtain may come later: the resolver asks for the level again, perhaps behind others.
    listenOnce(app()->screenManager->changeAccepted, &MainMenu::loadUIBehindGate);
    if (!answer.level) return app()->goToMap();
    appData()->levelNum = _level.levelNum;
    make<PreLevelPlayResolver>()->resolveAction(_level);
}

}  // namespace game

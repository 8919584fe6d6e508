#include "game/menu/FTUEAutoStartLevelScreenController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/map/LevelPack.h"
#include "game/menu/FTUEManager.h"
#include "game/menu/MainMenu.h"

namespace game {

void FTUEAutoStartLevelScreenController::start() {
    _level = FTUEManager::getInstance()->uncompletedLevel.value_or(PreLevelData());
    _level.dialogParent =
        PreLevelData::LEVEL_PACK;  // whatever the save says: no other way leads to the level
    LevelDataProvider* levels = app()->levelDataProvider;
    listen(levels->loadLevelDataCompleteEvent, on<&FTUEAutoStartLevelScreenController::onLevelLoaded>(this));
    listen(levels->loadLevelDataErrorEvent, on<&FTUEAutoStartLevelScreenController::onLevelFailed>(this));
    levels->loadLevelDataByPreLevel(_level.levelNum);
}

void FTUEAutoStartLevelScreenController::onLevelLoaded() {
    stopListeningToLevels();
    appData()->levelNum = _level.levelNum;
    make<PreLevelPlayResolver>()->resolveAction(_level);
    MainMenu::loadUIBehindGate();
}

void FTUEAutoStartLevelScreenController::onLevelFailed() {
    stopListeningToLevels();
    app()->changeScreen(make<LevelPack>(LevelPackInitData()));
    MainMenu::loadUIBehindGate();
}

void FTUEAutoStartLevelScreenController::stopListeningToLevels() {
    LevelDataProvider* levels = app()->levelDataProvider;
    stopListening(levels->loadLevelDataCompleteEvent);
    stopListening(levels->loadLevelDataErrorEvent);
}

}  // namespace game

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
    levels->loadLevelDataCompleteEvent.addListener(
        on<&FTUEAutoStartLevelScreenController::onLevelLoaded>(this));
    levels->loadLevelDataErrorEvent.addListener(on<&FTUEAutoStartLevelScreenController::onLevelFailed>(this));
    levels->loadLevelDataByPreLevel(_level.levelNum);
}

void FTUEAutoStartLevelScreenController::onLevelLoaded() {
    stopListening();
    appData()->levelNum = _level.levelNum;
    make<PreLevelPlayResolver>()->resolveAction(_level);
    MainMenu::loadUIBehindGate();
}

void FTUEAutoStartLevelScreenController::onLevelFailed() {
    stopListening();
    app()->changeScreen(make<LevelPack>(LevelPackInitData()));
    MainMenu::loadUIBehindGate();
}

void FTUEAutoStartLevelScreenController::stopListening() {
    LevelDataProvider* levels = app()->levelDataProvider;
    levels->loadLevelDataCompleteEvent.removeListener(
        on<&FTUEAutoStartLevelScreenController::onLevelLoaded>(this));
    levels->loadLevelDataErrorEvent.removeListener(
        on<&FTUEAutoStartLevelScreenController::onLevelFailed>(this));
}

void FTUEAutoStartLevelScreenController::destroy() {
    stopListening();
    Controller::destroy();
}

}  // namespace game

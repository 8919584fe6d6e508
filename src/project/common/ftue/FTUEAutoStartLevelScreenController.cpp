/*
 * Takes a new player straight into the uncompleted level. It asks the level provider for that
 * level's data and waits for one of two answers: success hands the level to the resolver, failure
 * opens the level pack instead. Either way it stops listening first and loads the main menu's UI
 * last.
 */
#include "project/common/ftue/FTUEAutoStartLevelScreenController.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/common/ftue/FTUEManager.h"
#include "project/managers/levels/LevelDataProvider.h"
#include "project/managers/levels/PreLevelPlayResolver.h"
#include "project/screen/levelPack/LevelPack.h"
#include "project/screen/mainMenu/MainMenu.h"

namespace game {

void FTUEAutoStartLevelScreenController::start() {
    LevelDataProvider* levels = app()->levelDataProvider;
    // Both listeners are in place before the request, so an answer that comes at once isn't
    // missed.
    levels->loadLevelDataCompleteEvent.addListener(
        on<&FTUEAutoStartLevelScreenController::onLevelLoaded>(this));
    levels->loadLevelDataErrorEvent.addListener(on<&FTUEAutoStartLevelScreenController::onLevelFailed>(this));
    levels->loadLevelDataByPreLevel(FTUEManager::getInstance()->uncompletedLevel->levelNum);
}

void FTUEAutoStartLevelScreenController::onLevelLoaded() {
    stopListening();
    // A copy, so the level stays the same here even if the manager's value changes while the level
    // is being started.
    const PreLevelData level = *FTUEManager::getInstance()->uncompletedLevel;
    appData()->levelNum = level.levelNum;
    make<PreLevelPlayResolver>()->resolveAction(level);
    MainMenu::loadUIBehindGate();
}

void FTUEAutoStartLevelScreenController::onLevelFailed() {
    stopListening();
    app()->changeScreen(make<LevelPack>(LevelPackInitData()));
    MainMenu::loadUIBehindGate();
}

// The provider belongs to the app, so a listener left behind would be called by later loads of
// other levels. The callbacks must match those added in start().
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

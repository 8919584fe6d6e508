/*
 * Gives the short ways to the directory and the player's data, and passes changes of screen on to
 * the screen manager.
 */
#include "game/app/Application.h"

#include "engine/assets/AssetManager.h"
#include "frondel/LibraryFrondel.h"
#include "game/app/AppData.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

Application* app() { return singleton<Application>(); }
AppData* appData() { return app()->data; }

void Application::changeScreen(Screen* screenToChangeTo, bool withGate) {
    screenManager->changeScreen(screenToChangeTo, withGate);
}

void Application::goToMap(const LevelPackInitData& visit, bool withGate) {
    changeScreen(screenManager->createMap(visit), withGate);
}

// Reads `data` unchecked, so ask only once the start has made it; canLogInitialStep tests `data`
// first for that reason.
bool Application::isFirstLaunch() const { return wasNeverPlayed && data->maxDoneLevel() <= 1; }

bool Application::canLogInitialStep() const { return data && (data->availableToLogSteps || isFirstLaunch()); }

}  // namespace game

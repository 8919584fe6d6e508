#include "game/app/Application.h"

#include "engine/assets/AssetManager.h"
#include "frondel/LibraryFrondel.h"
#include "game/app/AppData.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/consent/PrivacyManager.h"

namespace game {

Application* app() { return singleton<Application>(); }
AppData* appData() { return app()->data; }

void Application::build() {
    // What is made here may already ask for the application.
    Context::current().set<Application>(this);
    ads = make<AdManager>();
    Context::current().set<IBanner>(ads);
    privacyManager = singleton<PrivacyManager>();
    screenManager = make<ScreenManager>();
    assets = make<AssetManager>();  // empty, for a first screen whose files can't be loaded
}

void Application::changeScreen(Screen* screenToChangeTo, bool withGate) {
    screenManager->changeScreen(screenToChangeTo, withGate);
}

bool Application::isFirstLaunch() const { return wasNeverPlayed && data->maxDoneLevel() <= 1; }

bool Application::canLogInitialStep() const { return data && (data->availableToLogSteps || isFirstLaunch()); }

}  // namespace game

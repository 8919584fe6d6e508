#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/consent/PrivacyManager.h"

/// What is there before the start begins.
namespace game {

void Application::build() {
    // What is made here may already ask for the application.
    Context::current().set<Application>(this);
    ads = make<AdManager>();
    Context::current().set<IBanner>(ads);
    privacyManager = singleton<PrivacyManager>();
    screenManager = make<ScreenManager>();
    assets = make<AssetManager>();  // empty, for a first screen whose files can't be loaded
}

}  // namespace game

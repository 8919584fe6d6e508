#include "game/app/Application.h"

#include "engine/assets/AssetManager.h"
#include "frondel/LibraryFrondel.h"
#include "game/app/AppData.h"
#include "game/app/Game.h"
#include "game/cheats/Cheats.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/AdManager.h"
#include "game/mobile/PrivacyManager.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/profile/privacy/AccountDeletionManager.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/start/AppActivation.h"
#include "game/start/AppStart.h"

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

void Application::preInit(Game* root) { appRoot = root; }

void Application::init() {
    _activation = make<AppActivation>();
    _start = make<AppStart>();
    _start->run();
}

void Application::changeScreen(Screen* screenToChangeTo, bool withGate) {
    screenManager->changeScreen(screenToChangeTo, withGate);
}

bool Application::isFirstLaunch() const { return wasNeverPlayed && data->maxDoneLevel() <= 1; }

bool Application::canLogInitialStep() const { return data && (data->availableToLogSteps || isFirstLaunch()); }

void Application::checkPolicyAcceptance() {
    if (!AccountDeletionManager::getInstance()->accountDeleted) privacyManager->checkPolicyAcceptance();
}

Value Application::getStarterPackOrSpecialOffers() {
    const Value pack = starterPacksManager->getCurrentCanBeShownStarterPack();
    return pack.isNone() ? specialOffersManager->getSpecialOfferData() : pack;
}

void Application::createCheats() { cheats = make<Cheats>(); }

std::optional<std::string> Application::getDeviceId() { return QZMobileUtils::getDeviceID(); }

}  // namespace game

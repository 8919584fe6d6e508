/*
 * Holds what the whole game shares, and is set up in three steps. `build` makes the few managers
 * that must exist before the start, `preInit` hands over the root, and `init` runs `AppStart`,
 * which fills in the rest. Until then `data` and the managers made there are null, so most methods
 * here are for later use.
 */
#include "project/app/Application.h"

#include "ads/QZMobileUtils.h"
#include "engine/assets/AssetManager.h"
#include "frondel/LibraryFrondel.h"
#include "project/app/AppActivation.h"
#include "project/app/AppData.h"
#include "project/app/AppStart.h"
#include "project/app/Cheats.h"
#include "project/app/Game.h"
#include "project/common/accountDeletion/AccountDeletionManager.h"
#include "project/managers/AdManager.h"
#include "project/managers/specialOffers/SpecialOffersManager.h"
#include "project/managers/starterPacks/StarterPacksManager.h"
#include "project/screen/ScreenManager.h"
#include "teskFramework/managers/PrivacyManager.h"

namespace game {

void Application::build() {
    // What is made here may already ask for the application.
    Context::current().set<Application>(this);
    ads = make<AdManager>();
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

// Somebody who has finished level 1 at most still counts as new, as long as this run began without
// a saved game. Reads `data` without a check.
bool Application::isFirstLaunch() const { return wasNeverPlayed && data->maxDoneLevel() <= 1; }

// May be asked before the saved state is opened; the test of `data` also protects `isFirstLaunch`.
bool Application::canLogInitialStep() const { return data && (data->availableToLogSteps || isFirstLaunch()); }

void Application::checkPolicyAcceptance() {
    if (!AccountDeletionManager::getInstance()->accountDeleted) privacyManager->checkPolicyAcceptance();
}

// A starter pack goes first, and a special offer is looked up only if there is none.
Value Application::getStarterPackOrSpecialOffers() {
    const Value pack = starterPacksManager->getCurrentCanBeShownStarterPack();
    return pack.isNone() ? specialOffersManager->getSpecialOfferData() : pack;
}

void Application::createCheats() { cheats = make<Cheats>(); }

std::optional<std::string> Application::getDeviceId() { return QZMobileUtils::getDeviceID(); }

}  // namespace game

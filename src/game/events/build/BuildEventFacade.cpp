#include "game/events/build/BuildEventFacade.h"

#include "game/app/Application.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/location/BuildEventLocationScreen.h"
#include "game/events/build/map/BuildGreeting.h"
#include "game/events/common/EventIcon.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void BuildEventFacade::handleDeepLink() {
    if (BuildEventManager::getInstance()->canShowBuildEventIcon()) return handleEventIconClicked(true);
    app()->goToMap();
}

void BuildEventFacade::handleEventIconClicked(bool withLevelPackFallback) {
    const BuildEventManager* build = BuildEventManager::getInstance();
    if (build->isAvailableByLevel() && build->isBundleResourcesReady())
        return openLocation(OwnLevels::ARRIVING);
    if (withLevelPackFallback) app()->goToMap();
    if (!build->isAvailableByLevel() && build->isBundleSmallResourcesReady())
        tellThatItIsLocked();
    else if (!withLevelPackFallback)
        tellThatItIsLoading();
}

void BuildEventFacade::tellThatItIsLocked() {
    if (const Screen* screen = app()->screenManager->currentScreen;
        screen && screen->isHaveDialogByClass<BuildGreeting>())
        return;
    showDialog<BuildGreeting>(app(), BuildGreeting::LOCKED);
}

void BuildEventFacade::openLocation(OwnLevels::Visit visit) {
    app()->changeScreen(make<BuildEventLocationScreen>(visit));
}

}  // namespace game

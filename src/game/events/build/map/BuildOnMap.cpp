#include "game/events/build/map/BuildOnMap.h"

#include "game/app/Application.h"
#include "game/calendar/EventMap.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventGate.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/extension/BuildEventExtensionDialog.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/map/BuildGreeting.h"
#include "game/events/build/map/BuildIcons.h"
#include "game/kit/resources/bundles/BundlesManager.h"

namespace game {

namespace {

struct SeenOnMap {
    bool wasLoading = false;
};

}  // namespace

QuickView* BuildOnMap::createIcon(IconColumn&) {
    if (!theBuildEvent()->canShowBuildEventIcon() || !theBuildEvent()->bundle()) return nullptr;
    lookWhatHasCome();
    return make<BuildEventIcon>();
}

void BuildOnMap::lookWhatHasCome() {
    const bool isLoading = !buildIconLib() || !theBuildEvent()->isBundleResourcesReady();
    if (!isLoading && theBuildEvent()->isAvailableByLevel())
        BuildEventGate::loadResources(theBuildEvent()->bundle()->gate());
    if (std::exchange(singleton<SeenOnMap>()->wasLoading, isLoading) && !isLoading)
        EventMap::get().ask("buildWelcome");
}

QuickView* BuildOnMap::createExtensionIcon(IconColumn&) {
    return theBuildExtension()->isOffered() && buildIconLib() ? make<BuildEventExtensionIcon>() : nullptr;
}

bool BuildOnMap::tryToWelcome(Owner& map) {
    return theBuildEvent()->canShowWelcomeDialog() && showDialog<BuildGreeting>(&map, BuildGreeting::WELCOME);
}

bool BuildOnMap::isFirstWelcomeDue() {
    return theBuildEvent()->canShowWelcomeDialog() && !theBuildEvent()->eventData().welcomeShown;
}

/// An event whose bundle is gone can't say it any more. Nor does the next one wait for ever for pictures that
/// don't come.
bool BuildOnMap::tryToSayFarewell(Owner& map) {
    constexpr Span LONGEST_WAIT = days(3);
    if (theBuildEvent()->canShowFarewellDialog())
        return showDialog<BuildGreeting>(&map, BuildGreeting::FAREWELL);
    const BuildEventWindow window = theBuildEvent()->window();
    if (!window.isFarewellDue() || !app()->bundlesManager->isReady()) return false;
    if (!theBuildEvent()->bundle()->isPublished() || window.now > window.end() + LONGEST_WAIT) {
        theBuildEvent()->setFarewellShowed();
        theBuildEvent()->refreshEventDataFromConfig();
    }
    return false;
}

/// It is asked for as the time runs out. Who wants no more days hears the farewell then, so that the next
/// event needn't wait for his next visit.
bool BuildOnMap::tryToOfferExtension(Owner& map) {
    const bool isDue = !theBuildExtension()->wasShown() && theBuildExtension()->isOffered() &&
                       theBuildEvent()->isBundleSmallResourcesReady();
    if (!isDue) return tryToSayFarewell(map);
    map.listenOnce(showDialog<BuildEventExtensionDialog>(&map)->onDestroyed(),
                   [] { EventMap::get().ask("buildFarewell"); });
    return true;
}

}  // namespace game

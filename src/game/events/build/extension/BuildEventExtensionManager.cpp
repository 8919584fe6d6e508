#include "game/events/build/extension/BuildEventExtensionManager.h"

#include <cmath>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/events/build/BuildEventManager.h"
#include "game/kit/tools/Clocks.h"

namespace game {

BuildEventExtensionLocalData& BuildEventExtensionManager::saved() {
    return DecorEventDataProvider::getInstance()->saved.extensionData;
}

BuildEventOffer BuildEventExtensionManager::offerFor(const BuildEventSavedData& event) {
    return {event, saved(), serverTime(), deviceTime()};
}

bool BuildEventExtensionManager::isOffered() const {
    const BuildEventOffer offer = offerFor(theBuildEvent()->inPlay()->saved);
    return theBuildEvent()->IsEventReady() && theBuildEvent()->isBundleResourcesReady() &&
           theBuildEvent()->canPlayLevel() && (offer.isOpenBeforeEnd() || offer.isOpenAfterEnd());
}

std::optional<Date> BuildEventExtensionManager::offerEnd() const {
    return offerFor(theBuildEvent()->inPlay()->saved).end();
}

/// The welcome doesn't follow at its heels.
void BuildEventExtensionManager::onShown() {
    _wasShown = true;
    const double now = serverTime().milliseconds;
    theBuildEvent()->eventData().welcomeLastTime = now;
    if (theBuildEvent()->window().hasEnded() && saved().offerStartDate == 0) saved().offerStartDate = now;
    appData()->write();
}

Value BuildEventExtensionManager::extendedEvent() {
    const BuildEventConfig& config = theBuildEvent()->config();
    return Value::record({{"event", config.name}, {"window", config.startTime.milliseconds}});
}

/// Who has paid gets it, for the event in play if the other is gone.
void BuildEventExtensionManager::extend(const BuildEventExtensionData& bought, const Value& event) {
    constexpr int MOST_ARRIVING_DAYS = 3;
    BuildEventDataProvider* extended =
        BuildEventDataProvider::of(event["event"].text(), {event["window"].real()});
    if (!extended) extended = theBuildEvent()->inPlay();
    bought.extend(extended->saved, steadyServerTime());
    saved().offerBought = true;
    appData()->write();
    theBuildEvent()->refreshEventDataFromConfig();
    const double daysLeft = std::ceil((theBuildEvent()->window().end() - serverTime()) / days(1));
    arrivingDays = std::clamp(static_cast<int>(daysLeft) - 1, 0, MOST_ARRIVING_DAYS);
    app()->cloudManager->syncPlayerData();
}

}  // namespace game

#include "game/events/build/progress/BuildEventData.h"

#include "game/kit/tools/MathUtils.h"

namespace game {

void BuildEventData::addCurrency(int amount) {
    const int earned = amount * std::max(1, extensionMultiplier);
    currencyCount = MathUtils::addUpToLimit(currencyCount, earned);
    totalCurrency = MathUtils::addUpToLimit(totalCurrency, earned);
}

void BuildEventData::raise(int objectId, int state) {
    const auto saved = std::ranges::find(upgradeObjects, objectId, &BuildEventUpgradeObjData::id);
    if (saved == upgradeObjects.end())
        upgradeObjects.push_back({objectId, state});
    else
        saved->openStateId = state;
}

void BuildEventData::clearProgress() {
    BuildEventData fresh;
    static_cast<LivesRecord&>(fresh) = *this;
    fresh.adsWatchCount = 0;
    fresh.adsWatchDate = LONG_PAST;
    fresh.isEventStarted = isEventStarted;
    fresh.firstStartDate = firstStartDate;
    fresh.welcomeShown = welcomeShown;
    fresh.welcomeLastTime = welcomeLastTime;
    *this = fresh;
}

}  // namespace game

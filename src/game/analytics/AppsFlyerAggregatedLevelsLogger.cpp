/*
 * Adds up the win counters of four events and registers one event whenever the sum is a multiple
 * of ten.
 */
#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"

namespace game {

void AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted() {
    const AppData& data = *appData();
    const int levels = data.buildEventCompletedLevelsCounter + data.cardEventCompletedLevelsCounter +
                       data.expeditionCompletedLevelsCounter + data.travelCompletedLevelsCounter;
    // Zero passes the remainder test as well, hence the first condition: sums of 10 and 20 are
    // told, 0 and 11 aren't.
    if (levels > 0 && levels % 10 == 0) LogHelper::registerEvent("10_aggregated_special_levels_completed");
}

}  // namespace game

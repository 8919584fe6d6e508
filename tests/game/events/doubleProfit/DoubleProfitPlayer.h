#pragma once
#include "game/app/AppData.h"
#include "game/events/doubleProfit/DoubleProfitManager.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

/// What no player gets: it runs for five hours, and he has been told.
inline void offerDoubleProfit() {
    DoubleProfitManager* doubled = DoubleProfitManager::getInstance();
    doubled->isReadyForTests = true;
    appData()->doubleProfitLocalData = toValue(DoubleProfitLocalData{
        .iteration = 1, .offerEndTime = TimeUtils::now().milliseconds + 5 * TimeUtils::HOUR});
    doubled->updateWelcomeShownTime();
    doubled->refreshEventDataFromConfig();
}

}  // namespace game

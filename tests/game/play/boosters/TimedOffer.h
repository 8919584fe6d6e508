#pragma once
#include "game/app/AppData.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/play/sale/BoosterSaleManager.h"

namespace game {

/// The saved state brings along an offer of area bombs that began so many seconds ago. They last three hours.
inline void storeTimedOffer(double secondsAgo, int discount = 30) {
    const double start = TimeUtils::now().milliseconds - 1000 * secondsAgo;
    appData()->boosterSaleData = toValue(BoosterSaleLocalData{start, false, start, "bomb1"});
    RemoteConfigSlots::instance().boosterSaleConfig =
        Value::record({{"discount", discount}, {"minIos", 1}, {"minAndroid", 1}});
    BoosterSaleManager::getInstance()->refreshEventDataFromConfig();
}

}  // namespace game

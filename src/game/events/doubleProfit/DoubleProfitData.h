#pragma once
#include <cmath>

#include "core/Record.h"
#include "game/app/Framework.h"

namespace game {

/// When an offer of double diamonds could run.
struct DoubleProfitConfig {
    int enabled = 0;
    int duration = 0;               // hours
    int daysSinceLastPurchase = 0;  // on which the player has played
    int iteration = 0;
    Date startDate{NAN}, endDate{NAN};
    int checkOfferPurchased = 0;
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos, notAllowedVersionsAndroid;

    static constexpr auto fields =
        record<&DoubleProfitConfig::enabled, &DoubleProfitConfig::duration,
               &DoubleProfitConfig::daysSinceLastPurchase, &DoubleProfitConfig::iteration,
               &DoubleProfitConfig::startDate, &DoubleProfitConfig::endDate,
               &DoubleProfitConfig::checkOfferPurchased, &DoubleProfitConfig::minIos,
               &DoubleProfitConfig::minAndroid, &DoubleProfitConfig::notAllowedVersionsIos,
               &DoubleProfitConfig::notAllowedVersionsAndroid>();
};

/// The player's offer.
struct DoubleProfitLocalData {
    int iteration = 0;
    double offerEndTime = 0;  // by the server's clock
    bool offerPurchased = false;
    double welcomeShownTime = NAN;  // until it was

    Date end() const { return {offerEndTime}; }

    static constexpr auto fields =
        record<&DoubleProfitLocalData::iteration, &DoubleProfitLocalData::offerEndTime,
               &DoubleProfitLocalData::offerPurchased, &DoubleProfitLocalData::welcomeShownTime>();
};

}  // namespace game

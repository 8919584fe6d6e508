#pragma once
#include "core/Record.h"

namespace game {

/// The terms of the timed offer, as the server sends them.
struct BoosterSaleConfig {
    bool enabled = true;  // kept with the others; no rule asks it
    int movesBeforeSale = 3;
    double saleDurationInSeconds = 3 * 3600, saleDelayBeforeNextInSeconds = 48 * 3600;
    int daysBetweenBoostersPurchase = 2;  // on which the player has played
    int losesCount = 4;                   // 0 doesn't ask for losses
    int discount = 30;
    int minIos = 630, minAndroid = 620;
    std::vector<int> notAllowedVersionsIos, notAllowedVersionsAndroid;

    using Self = BoosterSaleConfig;
    static constexpr auto fields =
        core::record<&Self::enabled, &Self::movesBeforeSale, &Self::saleDurationInSeconds,
                     &Self::saleDelayBeforeNextInSeconds, &Self::daysBetweenBoostersPurchase,
                     &Self::losesCount, &Self::discount, &Self::minIos, &Self::minAndroid,
                     &Self::notAllowedVersionsIos, &Self::notAllowedVersionsAndroid>();
};

/// The timed offer that runs, as it is saved. Times are milliseconds by the server's clock.
struct BoosterSaleLocalData {
    double saleStartTime = 0;  // 0 when there is none
    bool offerBought = false;
    double lastOfferAvailableTime = 0;
    std::string boosterType;

    bool isStored() const { return saleStartTime > 0; }

    using Self = BoosterSaleLocalData;
    static constexpr auto fields = core::record<&Self::saleStartTime, &Self::offerBought,
                                                &Self::lastOfferAvailableTime, &Self::boosterType>();
};

/// What an offer sells.
struct BoosterSaleTerms {
    int amount, price, discount;  // in percent
};

}  // namespace game

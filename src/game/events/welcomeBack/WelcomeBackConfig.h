#pragma once
#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// The gift after so many days away, both ends included.
struct WelcomeBackRangeData {
    int giftNumber = 0, minDays = 0, maxDays = 0;
    std::vector<GiftData> gifts;

    static constexpr auto fields = record<&WelcomeBackRangeData::giftNumber, &WelcomeBackRangeData::minDays,
                                          &WelcomeBackRangeData::maxDays, &WelcomeBackRangeData::gifts>();
};

/// Who is welcomed back, and with what.
struct WelcomeBackConfig {
    bool enabled = false;
    std::vector<WelcomeBackRangeData> ranges;
    int payerType = 0;
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos, notAllowedVersionsAndroid;

    static constexpr auto fields =
        record<&WelcomeBackConfig::enabled, &WelcomeBackConfig::ranges, &WelcomeBackConfig::payerType,
               &WelcomeBackConfig::minIos, &WelcomeBackConfig::minAndroid,
               &WelcomeBackConfig::notAllowedVersionsIos, &WelcomeBackConfig::notAllowedVersionsAndroid>();

    bool isMeantFor(bool wasAnyPurchase) const;
    /// The first that fits the calendar days between the two.
    std::optional<WelcomeBackRangeData> rangeFor(Date lastPlayed, Date now) const;
};

}  // namespace game

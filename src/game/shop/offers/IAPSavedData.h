#pragma once
#include "core/Record.h"

namespace game {

/// A special offer that has begun.
struct ShowedOfferData {
    double lastShowTime = 0;  // when
    int groupId = -1, offerIndex = -1;

    static constexpr auto fields = core::record<&ShowedOfferData::lastShowTime, &ShowedOfferData::groupId,
                                                &ShowedOfferData::offerIndex>();
};

/// What the player has bought, and how far the special offers have come. Times are the device's.
struct IAPSavedData {
    static constexpr double LONG_AGO = 2010;  // milliseconds after 1970

    double lastIAPTime = LONG_AGO;
    std::vector<std::string> boughtIAPIds;  // the oldest first
    std::vector<double> boughtIAPPrices;    // of these, in US dollars

    int lastGroupId = -1, lastOfferIndex = -1;      // the offer that began last,
    double lastShowTime = LONG_AGO;                 // and when
    int currOfferIndex = -1;                        // only carried along
    bool isFirstShow = true;                        // until the first one begins
    std::vector<ShowedOfferData> showedOffersList;  // those that still run: one at most

    static constexpr auto fields =
        core::record<&IAPSavedData::lastIAPTime, &IAPSavedData::boughtIAPIds, &IAPSavedData::boughtIAPPrices,
                     &IAPSavedData::lastGroupId, &IAPSavedData::lastOfferIndex, &IAPSavedData::lastShowTime,
                     &IAPSavedData::currOfferIndex, &IAPSavedData::isFirstShow,
                     &IAPSavedData::showedOffersList>();
};

}  // namespace game

#pragma once
#include <cmath>

#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// A step of the chain: a card that is taken for nothing or for money.
struct EndlessOfferItemData {
    static constexpr std::string_view FREE = "Free";

    int id = 0;  // from 1
    std::vector<GiftData> gifts;
    std::string product;  // of the store, or FREE
    int extraBonus = 0;   // bolts that come with it
    bool repeat = false;  // it comes again when the chain begins anew

    static constexpr auto fields =
        record<&EndlessOfferItemData::id, &EndlessOfferItemData::gifts, &EndlessOfferItemData::product,
               &EndlessOfferItemData::extraBonus, &EndlessOfferItemData::repeat>();

    bool isFree() const { return product == FREE; }
};

/// A box that opens when so many bolts have been collected.
struct EndlessOfferExtraBonusData {
    int id = 0;
    bool repeat = false;
    int maxCapacity = 0;
    std::vector<GiftData> gifts;

    static constexpr auto fields =
        record<&EndlessOfferExtraBonusData::id, &EndlessOfferExtraBonusData::repeat,
               &EndlessOfferExtraBonusData::maxCapacity, &EndlessOfferExtraBonusData::gifts>();
};

/// One run of the endless offer, as the studio has configured it.
struct EndlessOfferConfig {
    bool enabled = false;
    std::string name;   // of its bundle
    int iteration = 0;  // a higher one begins the chain anew
    int availableFromLevel = 0;
    Date startDate{NAN}, endDate{NAN};
    std::vector<EndlessOfferItemData> offers;
    std::vector<EndlessOfferExtraBonusData> extraBonuses;
    std::vector<std::string> titleLocalizations;  // by the number of the language
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos, notAllowedVersionsAndroid;

    static constexpr auto fields =
        record<&EndlessOfferConfig::enabled, &EndlessOfferConfig::name, &EndlessOfferConfig::iteration,
               &EndlessOfferConfig::availableFromLevel, &EndlessOfferConfig::startDate,
               &EndlessOfferConfig::endDate, &EndlessOfferConfig::offers, &EndlessOfferConfig::extraBonuses,
               &EndlessOfferConfig::titleLocalizations, &EndlessOfferConfig::minIos,
               &EndlessOfferConfig::minAndroid, &EndlessOfferConfig::notAllowedVersionsIos,
               &EndlessOfferConfig::notAllowedVersionsAndroid>();

    /// Throws when a player could get stuck in it, or nothing for his money.
    static EndlessOfferConfig read(const Value& config);

    bool isOpenAt(Date now) const;
    std::string title() const;
};

}  // namespace game

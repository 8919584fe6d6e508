#pragma once
#include <cmath>
#include <string>

#include "core/Value.h"
#include "game/shop/products/IAPItemData.h"

namespace game {

/// An offer of any kind: a starter pack, a special offer, the awesome deal. It is read from a configuration
/// or a save; its manager adds what follows from that.
struct IAPData {
    static constexpr std::string_view SALE_AWESOME = "awesome", SALE_SPECIAL_OFFER = "special",
                                      SALE_STARTER = "starter";

    int id = 0;
    std::string product;
    IAPItemData contents;
    double price = NAN;              // in US dollars
    double discount = 0;             // in percent
    std::string priceNew, priceOld;  // as they are shown
    std::string packType;            // its colour
    std::string text1, text2;        // keys of the awesome deal's texts

    // When it runs.
    int level = 0;           // that has to be done
    int startDay = 0;        // after the first launch
    int repeat = -1;         // every so many days
    double startTime = NAN;  // in milliseconds since 1970
    int duration = 0;        // days or minutes, as its kind has it
    int delay = 0;           // minutes until the next one may start
    std::string end;         // a date

    // Of a starter pack that a trigger has raised.
    int group = -1, segmentID = 0, previousSegmentID = 0, propositionsShowedBySegment = 0;
    std::string triggerID;
    bool isAnnounceShowedEver = false, logDisplayed = false;

    // Its manager's, and never saved.
    std::string saleType, normalProduct, text;
    double timepassed = NAN, timeremaining = -1;  // in minutes

    /// Throws when "product" or "discount" is missing.
    static IAPData fromJSON(const core::Value& source);
    /// To be saved, and read by `fromJSON`.
    core::Value toValue() const;

    /// Whether the shop may show it.
    bool isValid() const;

    /// Takes the two shown prices from the store, if that has told them.
    void updatePrice();
    /// What is crossed out beside a price. It ends in .99; there is none for what is given away.
    std::optional<double> priceWithoutDiscount(double priceNow) const;
    std::string formattedPrice() const;
};

}  // namespace game

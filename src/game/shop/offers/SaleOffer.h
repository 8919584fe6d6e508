#pragma once
// Nothing calls it yet: it is for sales that the remote settings begin.
#include <optional>
#include <string>

namespace game {

/// A product that the remote settings put on sale for a while, announced in the device's own alert.
struct SaleOffer {
    /// In windows that are counted in days from the first launch. Only for players who have never paid.
    static std::optional<SaleOffer> getPushSaleData();
    /// Between two dates.
    static std::optional<SaleOffer> getIAPDealData();
    /// The first of the two that there is.
    static std::optional<SaleOffer> getIAPSaleData();
    /// At most once in three hours.
    static bool tryToShowIAPSaleDialog();

    std::string product, text;
    std::string price;                         // "" while the store hasn't told
    double timepassed = 0, timeremaining = 0;  // minutes
};

}  // namespace game

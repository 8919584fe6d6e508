#pragma once
#include <string>

#include "game/names/ArtName.h"
#include "game/shop/products/IAPData.h"

namespace game {

/// One of the five packs of diamonds, as it is sold at this moment.
struct DiamondItemData {
    std::string product;        // to be bought: during a deal the one on sale
    std::string normalProduct;  // the usual one
    int diamondCount = 0;
    std::string price, newprice;  // as they are shown: the usual one, and that of a deal
    bool isDiscount = false;
    int save = 0;  // percent, against the smallest pack
    MovieName resourceName;

    /// Nothing for any other product, also for a pack on sale.
    static std::optional<DiamondItemData> getObjectData(std::string_view productId);
    /// The smallest first. The one that the deal is on has its price.
    static std::vector<DiamondItemData> getDiamondsData(const std::optional<IAPData>& deal);
};

}  // namespace game

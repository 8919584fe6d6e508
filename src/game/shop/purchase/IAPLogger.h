#pragma once
#include <string>

#include "game/shop/products/IAPItemData.h"

namespace game {

/// A purchase whose goods have arrived.
struct CompletedPurchase {
    std::string product, location;
    IAPItemData contents, given;  // they differ while diamonds are doubled
};

/// Tells the server and analytics of purchases.
class IAPLogger {
public:
    static void log(const CompletedPurchase& purchase);
    /// The members of a row that say what the player had before these goods came.
    static core::Value stockBefore(const IAPItemData& given);
};

}  // namespace game

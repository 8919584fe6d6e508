#pragma once
#include <string>

#include "platform/Business.h"

namespace game {

/// What products cost: in US dollars for the books, and in the player's money for the player.
struct IAPPriceData {
    /// In US dollars; 0 for what nobody knows.
    static double getPriceByProduct(std::string_view productId);
    /// Nothing until the store has told, or when it doesn't know the product.
    static const platform::Price* inStore(std::string_view productId);
    /// As the store writes it; until it has told, in dollars.
    static std::string priceText(std::string_view productId);
};

}  // namespace game

#pragma once
#include <string>
#include <vector>

#include "game/shop/products/IAPItemData.h"

namespace game {

struct Event;

/// Something that is sold for money: a row of the one table.
struct Product {
    enum Family {
        DIAMOND_PACK,
        PACK_ON_SALE,
        COMMON_PACK,
        REMOVE_ADS,
        GOLDEN_POT,
        STARTER_PACK,
        SPECIAL_OFFER,
        STORY_SALE,
        BUILD_EXTENSION,
        SEASON_PASS,
        ENDLESS_OFFER
    };
    static constexpr std::string_view SALE_POSTFIX = "_sale";

    std::string id;  // as the store calls it
    Family family = DIAMOND_PACK;
    double price = 0;                          // in US dollars; a special offer's is configured
    std::optional<IAPItemData> contents = {};  // where they never change; an event may add to them

    static const std::vector<Product>& all();
    /// Nothing for what the game doesn't sell.
    static const Product* find(std::string_view id);
    static bool is(std::string_view id, Family family);
    /// For the card of an event:     .sells = Product::isOf<Product::STORY_SALE>
    template <Family... FAMILIES>
    static bool isOf(std::string_view id) {
        return (is(id, FAMILIES) || ...);
    }
    /// The event that sells it, if one does.
    static const Event* sellerOf(std::string_view id);
    /// A pack on sale is the same pack under another id. This is its usual one.
    static std::string withoutSale(std::string_view id);
};

std::vector<std::string> productIds();

}  // namespace game

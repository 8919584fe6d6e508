#include "game/shop/products/IAPPriceData.h"

#include "game/app/Framework.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/products/Products.h"

namespace game {

double IAPPriceData::getPriceByProduct(std::string_view productId) {
    const Product* product = Product::find(productId);
    return product && product->family != Product::SPECIAL_OFFER ? product->price
                                                                : specialOfferPrice(productId);
}

const platform::Price* IAPPriceData::inStore(std::string_view productId) {
    const auto* store = global<platform::Shop>();
    if (!store || !store->prices()) return nullptr;
    const auto found = store->prices()->find(std::string(productId));
    return found == store->prices()->end() ? nullptr : &found->second;
}

std::string IAPPriceData::priceText(std::string_view productId) {
    const platform::Price* price = inStore(productId);
    return price ? price->text : join("$", getPriceByProduct(productId));
}

}  // namespace game

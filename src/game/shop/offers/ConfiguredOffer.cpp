/*
 * Turns a raw configured record into a checked offer, and works out the old and new prices that it
 * is shown with.
 */
#include "game/shop/offers/ConfiguredOffer.h"

#include "core/Json.h"
#include "game/app/Framework.h"
#include "game/shop/products/Products.h"

namespace game {

IAPData readOffer(const Value& raw) {
    constexpr int MOST_OF_A_KIND = 100'000;
    IAPData offer = IAPData::fromJSON(raw);
    bool isSound = offer.discount >= 0 && offer.discount <= 100;
    // Only the upper end is tested: a count of 100,000 passes, 100,001 makes the whole offer
    // throw.
    forEachField(offer.contents, [&](std::string_view, int count) { isSound &= count <= MOST_OF_A_KIND; });
    if (!isSound) throw ArgumentError("This offer can't be meant: " + toJson(raw));
    return offer;
}

void setShownPrices(IAPData& offer, std::string priceInDollars) {
    const std::optional<double> old = offer.priceWithoutDiscount(offer.price);
    offer.normalProduct = Product::withoutSale(offer.product);
    offer.priceNew = std::move(priceInDollars);
    offer.priceOld = old ? join("$", *old) : "";
    offer.updatePrice();
}

}  // namespace game

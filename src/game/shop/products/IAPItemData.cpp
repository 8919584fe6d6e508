/*
 * Finds out what a product contains and turns counts into lists of gifts. The product's family
 * decides on the source: the pot as it is now, the offer, the product itself or else the event
 * that sells it.
 */
#include "game/shop/products/IAPItemData.h"

#include "game/app/AppData.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/Event.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

// Nothing if no event sells the product, or if the event has no contents for it.
std::optional<IAPItemData> ofEvent(std::string_view productId) {
    const Event* seller = Product::sellerOf(productId);
    const Value contents = seller && seller->contents ? seller->contents(productId) : Value();
    return contents.isNone() ? std::nullopt : std::optional(fromValue<IAPItemData>(contents));
}

}  // namespace

std::optional<IAPItemData> IAPItemData::getItemDataByProduct(std::string_view productId) {
    const Product* product = Product::find(productId);
    if (!product) return {};
    switch (product->family) {
        case Product::GOLDEN_POT:
            // Only the diamonds are given; the count is that of the moment of asking.
            return IAPItemData{appData()->diamondsInPot};
        case Product::STARTER_PACK:
        case Product::SPECIAL_OFFER:
            return offerContents(productId);
        default:
            return product->contents ? product->contents : ofEvent(productId);
    }
}

IAPItemData IAPItemData::owned() {
    const AppData* data = appData();
    return {data->diamondCount, data->bomb1Count(), data->bomb2Count(), data->bomb3Count(),
            data->mittenCount()};
}

// The counts must be in the order of `GamePlayConfig::BOOSTERS`, as the index picks the name.
// Counts of 0, 2, 0, 1 give two gifts, the second and the fourth booster.
std::vector<GiftData> IAPItemData::boosters() const {
    const int counts[] = {bomb1Count, bomb2Count, bomb3Count, mittenCount};
    std::vector<GiftData> boosters;
    for (size_t kind = 0; kind < std::size(counts); ++kind)
        if (counts[kind] > 0) boosters.push_back({std::string(GamePlayConfig::BOOSTERS[kind]), counts[kind]});
    return boosters;
}

// Diamonds go before the boosters; with nothing to give the list is empty.
std::vector<GiftData> IAPItemData::gifts() const {
    std::vector<GiftData> gifts = boosters();
    if (diamondCount > 0)
        gifts.insert(gifts.begin(), {std::string(GamePlayConfig::BONUS_DIAMONDS), diamondCount});
    return gifts;
}

}  // namespace game

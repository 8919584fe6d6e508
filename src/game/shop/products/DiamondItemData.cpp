/*
 * Turns a fixed table of packs into what the shop shows, taking counts from the products and
 * prices from the store. A deal is laid over the usual entry of its pack and leaves the others as
 * they are.
 */
#include "game/shop/products/DiamondItemData.h"

#include "core/Text.h"
#include "game/shop/names/ui.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

struct DiamondPack {
    std::string_view product;
    MovieName picture;
    int save;  // until the store has told its prices
};

// The order matters: the first one is the measure for all savings, and the shop's list keeps this
// order.
constexpr DiamondPack DIAMOND_PACKS[] = {{"kvl_newpack1", ui::shopIcon_pack1Mc, 0},
                                         {"kvl_newpack2", ui::shopIcon_pack2Mc, 9},
                                         {"kvl_newpack3", ui::shopIcon_pack3Mc, 12},
                                         {"kvl_newpack4", ui::shopIcon_pack4Mc, 16},
                                         {"kvl_newpack5", ui::shopIcon_pack5_2Mc, 20}};

// Every product in the table has to exist and have contents, as neither is checked here.
int diamondsIn(const DiamondPack& pack) { return Product::find(pack.product)->contents->diamondCount; }

// Compares the price per diamond with that of the smallest pack. If 50 cost 2 and 300 cost 9, then
// 100 * (9 * 50) / (2 * 300) = 75, a saving of 25. Without both prices, or with a base of 0, the
// table's number is used. The smallest is recognised by its address, so pass the table's entry,
// not a copy.
int savingOf(const DiamondPack& pack) {
    const DiamondPack& smallest = DIAMOND_PACKS[0];
    const platform::Price* price = IAPPriceData::inStore(pack.product);
    const platform::Price* base = IAPPriceData::inStore(smallest.product);
    if (!price || !base || base->amount <= 0 || &pack == &smallest) return pack.save;
    return 100 -
           core::toInt32(100 * (price->amount * diamondsIn(smallest)) / (base->amount * diamondsIn(pack)));
}

// The usual product, its price and its saving stay, so that both prices can be shown.
void putOnSale(DiamondItemData& pack, const IAPData& deal) {
    pack.isDiscount = true;
    pack.product = deal.product;
    pack.newprice = IAPPriceData::priceText(deal.product);
}

}  // namespace

std::optional<DiamondItemData> DiamondItemData::getObjectData(std::string_view productId) {
    const auto* pack = std::ranges::find(DIAMOND_PACKS, productId, &DiamondPack::product);
    if (pack == std::end(DIAMOND_PACKS)) return {};
    return DiamondItemData{.product = std::string(productId),
                           .normalProduct = std::string(productId),
                           .diamondCount = diamondsIn(*pack),
                           .price = IAPPriceData::priceText(productId),
                           .newprice = {},
                           .save = savingOf(*pack),
                           .resourceName = pack->picture};
}

std::vector<DiamondItemData> DiamondItemData::getDiamondsData(const std::optional<IAPData>& deal) {
    std::vector<DiamondItemData> packs;
    for (const DiamondPack& pack : DIAMOND_PACKS) {
        // Never empty, since the id comes from the table itself.
        packs.push_back(*getObjectData(pack.product));
        if (deal && Product::withoutSale(deal->product) == pack.product) putOnSale(packs.back(), *deal);
    }
    return packs;
}

}  // namespace game

#include "game/shop/purchase/Contents.h"

#include "game/calendar/Event.h"
#include "game/rewards/Bonus.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

constexpr std::string_view POT = "pot";

bool isCurrentPot(const Value& contents) { return contents[POT] == appData()->potIteration; }

/// The pot may have begun anew while the player paid: then he gets the one that he saw. After a reinstall
/// nobody knows what was in it, but it can't have been less than it is sold with.
IAPItemData potContents(const Value& contents, const IAPItemData& promised) {
    const int here = isCurrentPot(contents) ? appData()->diamondsInPot : 0;
    return {std::max({here, promised.diamondCount, GoldenPotManager::middleDiamonds})};
}

IAPItemData moreOf(IAPItemData goods, const IAPItemData& others) {
    for (int IAPItemData::*const count :
         {&IAPItemData::diamondCount, &IAPItemData::bomb1Count, &IAPItemData::bomb2Count,
          &IAPItemData::bomb3Count, &IAPItemData::mittenCount})
        goods.*count = std::max(goods.*count, others.*count);
    return goods;
}

void addMembers(Value& into, const Value& members) {
    for (const auto& [name, value] : members.members()) into[name] = value;
}

}  // namespace

Value contentsNow(std::string_view product) {
    const auto goods = IAPItemData::getItemDataByProduct(Product::withoutSale(product));
    Value contents = goods ? toValue(*goods) : Value();
    if (Product::is(product, Product::GOLDEN_POT) && GoldenPotManager::isPotAvailableForBuy())
        contents[POT] = appData()->potIteration;
    const Event* seller = Product::sellerOf(product);
    if (seller && seller->contents) addMembers(contents, seller->contents(product));
    return contents;
}

Value contentsToGive(const PurchaseRequest& request) {
    Value contents = contentsNow(request.product);
    const auto now = fromValue<IAPItemData>(contents), promised = fromValue<IAPItemData>(request.contents);
    addMembers(contents, request.contents);
    if (contents.isNone()) return contents;
    const bool isPot = Product::is(request.product, Product::GOLDEN_POT);
    addMembers(contents, toValue(isPot ? potContents(contents, promised) : moreOf(now, promised)));
    return contents;
}

/// The event has the first word: it alone can refuse.
bool deliver(const PurchaseRequest& purchase) {
    const Event* seller = Product::sellerOf(purchase.product);
    const Product* product = Product::find(Product::withoutSale(purchase.product));
    if (seller && seller->onPurchased) {
        bool isGiven = false;
        guarded([&] { isGiven = seller->onPurchased(purchase); });
        if (!isGiven) return false;
        if (!product || !product->contents) return true;
    }
    if (purchase.contents.isNone()) return false;
    grant(fromValue<IAPItemData>(purchase.contents).gifts(), {});
    if (Product::is(purchase.product, Product::GOLDEN_POT))
        guarded([&] { GoldenPotManager::onPotPurchased(isCurrentPot(purchase.contents)); });
    return true;
}

}  // namespace game

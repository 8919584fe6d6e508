/*
 * Takes a deal from outside, keeps it as a raw value, and makes shop data of it only while it is
 * sound, running and meant for this player. A deal may come before the application's data exists;
 * a flag then remembers it, so that init writes it and clear spares it. The time left is worked
 * out anew at each request.
 */
#include "game/shop/offers/AwesomeDealManager.h"

#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/offers/AwesomeDealConfig.h"
#include "game/shop/products/IAPData.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

// 0 passes and 100 doesn't; a NaN fails both comparisons and is refused.
bool isSound(const AwesomeDealConfig& deal) { return deal.discount >= 0 && deal.discount < 100; }

/// Milliseconds; not above 0 while it isn't on.
double dealTimeLeft(const AwesomeDealConfig& deal, double now) {
    // A start left at NaN makes the comparison false, so such a deal never begins.
    return now > deal.start.milliseconds ? deal.end.milliseconds - now : 0;
}

}  // namespace

void AwesomeDealManager::setExternalConfig(const Value& raw) {
    // An unsound deal is dropped before anything is stored, so the former one stays.
    if (!raw.isRecord() || !isSound(fromValue<AwesomeDealConfig>(raw))) return;
    awesomeDealConfig = raw;
    const auto* application = global<Application>();
    _hasComeEarly = !application || !application->data;
    if (!_hasComeEarly) data().write();
}

void AwesomeDealManager::init() {
    // A deal that came before the save was open is newer than the saved one.
    if (std::exchange(_hasComeEarly, false)) write();
}

/// A new player's first start keeps it as well.
void AwesomeDealManager::clear() {
    // The flag is used up here: a deal that came early outlives one clear, and the next one
    // empties it.
    if (!std::exchange(_hasComeEarly, false)) SavedSlice::clear();
}

std::optional<IAPData> AwesomeDealManager::getIAPData() const {
    const auto config = fromValue<AwesomeDealConfig>(awesomeDealConfig);
    if (!isSound(config) || !Product::is(config.product, Product::PACK_ON_SALE)) return {};
    if (!config.allUsers && data().wasAnyPurchase) return {};

    IAPData deal;
    deal.saleType = IAPData::SALE_AWESOME;
    deal.product = config.product;
    deal.normalProduct = Product::withoutSale(config.product);
    deal.discount = config.discount;
    deal.text1 = config.text1;
    deal.text2 = config.text2;
    deal.timeremaining = TimeUtils::msToMinutes(dealTimeLeft(config, app()->onlineTimeManager->getTimeNow()));
    // Written this way round, the test also stops a NaN, which an end left at its default gives in
    // dealTimeLeft; a test for <= 0 would let it pass.
    if (!(deal.timeremaining > 0)) return {};
    deal.priceNew = IAPPriceData::priceText(deal.product);
    deal.priceOld = IAPPriceData::priceText(deal.normalProduct);
    return deal;
}

}  // namespace game

#include "game/events/Event.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/rewards/Bonus.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

/// Without a configuration nobody knows what is in a step, but what was shown when it was asked for.
bool giveStep(const PurchaseRequest& step) {
    if (step.contents.isNone()) return false;
    grant(fromValue<IAPItemData>(step.contents).gifts(), {});
    return true;
}

}  // namespace

Event endlessOfferEvent() {
    return {.name = "endlessOffer",
            .saved = {the<EndlessOfferFeatureManager>},
            .sells = Product::isOf<Product::ENDLESS_OFFER>,
            .onPurchased = giveStep};
}

}  // namespace game

#include "game/shop/purchase/PurchaseThanks.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/mobile/ads/AdManager.h"
#include "game/names/Sounds.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"

namespace game {

void ShowAdsRemovedPurchaseHandler::handle() { app()->ads->showAdsAreRemovedDialog(); }

void PurchaseThanks::build() { listen(app()->itemPurchasedEvent, on<&PurchaseThanks::thankFor>(this)); }

/// He isn't a payer yet. Others listen, too, and want to hear of it even if this fails.
void PurchaseThanks::thankFor(Object*, const std::string& product) {
    playSound(Product::is(product, Product::STORY_SALE) ? StorySalePieceS : BuyS);
    if (!appData()->wasAnyPurchase) guarded([&] { greetFirstPurchase(product); });
}

void PurchaseThanks::greetFirstPurchase(const std::string& product) {
    if (Product::is(product, Product::BUILD_EXTENSION)) return app()->ads->showAdsAreRemovedDialog();
    if (Product::is(product, Product::REMOVE_ADS) || Product::is(product, Product::ENDLESS_OFFER) ||
        areOffersTested())
        return;
    if (Product::is(product, Product::STORY_SALE))
        app()->firstPurchaseInStorySaleEvent.dispatch();
    else
        SuccessPurchaseResolver::getInstance()->handleFirstPurchase();
}

}  // namespace game

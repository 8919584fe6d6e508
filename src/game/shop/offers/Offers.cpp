/*
 * Answers questions about offers by passing them on to the managers behind them. A starter pack
 * goes before a special offer wherever both could answer. Offers that open by themselves share one
 * time stamp in the app data, which takeOfferTurn tests and moves on.
 */
#include "game/shop/offers/Offers.h"

#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/shop/offers/AwesomeDealManager.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/offers/views/StarterPackShopItem.h"

namespace game {

std::optional<IAPData> getStarterPackOrSpecialOffers() {
    // While a pack answers, the special offers aren't asked, so none of them begins and uses up
    // its time unseen.
    if (auto pack = app()->starterPacksManager->getCurrentCanBeShownStarterPack()) return pack;
    return app()->specialOffersManager->getSpecialOfferData();
}

std::optional<IAPData> offerToShow() {
    const std::optional<IAPData> offer = getStarterPackOrSpecialOffers();
    return offer && appData()->maxDoneLevel() >= offer->level ? offer : std::nullopt;
}

Ref<StarterPackShopItem> makeOfferPanel() {
    const std::optional<IAPData> offer = offerToShow();
    return offer && offer->isValid() ? make<StarterPackShopItem>(*offer) : nullptr;
}

bool areOffersTested() { return QZMobileUtils::getGameData()["specialofferstest"].flag(); }

bool takeOfferTurn(int requiredLevel) {
    const double now = TimeUtils::now().milliseconds;
    // The stamp can lie ahead of now: ShopDiscountsDialogBase::askStore sets it a day into the
    // future, and the next turn then comes 36 hours after that tap.
    if (appData()->lastSaleShown() >= now - 12 * TimeUtils::HOUR || appData()->maxDoneLevel() < requiredLevel)
        return false;
    appData()->setLastSaleShown(now);
    // ShopDiscountsDialogBase lowers this again when its dialog goes.
    app()->isIAPPromoActive = true;
    return true;
}

std::optional<IAPData> awesomeDeal() { return AwesomeDealManager::getInstance()->getIAPData(); }

bool isAwesomeDeal(std::string_view product) {
    const std::optional<IAPData> deal = awesomeDeal();
    return deal && deal->product == product;
}

std::optional<IAPItemData> offerContents(std::string_view product) {
    if (auto pack = app()->starterPacksManager->getStarterPackItemByProduct(product)) return pack->contents;
    if (auto offer = app()->specialOffersManager->getSpecialOfferItemByProduct(product))
        return offer->contents;
    return {};
}

double specialOfferPrice(std::string_view product) {
    return SpecialOffersManager::config().getPriceByOfferId(product);
}

}  // namespace game

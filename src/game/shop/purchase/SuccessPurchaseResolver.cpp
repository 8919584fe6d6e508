#include "game/shop/purchase/SuccessPurchaseResolver.h"

#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/doubleProfit/DoubleProfitManager.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/map/LevelPack.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "game/names/Sounds.h"
#include "game/rewards/Bonus.h"
#include "game/shop/DiamondsCounter.h"
#include "game/shop/offers/ShopDiscountsDialogBase.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/IAPLogger.h"
#include "game/shop/purchase/PurchaseFailedDialog.h"
#include "game/shop/purchase/PurchaseLedger.h"
#include "game/shop/purchase/PurchaseLocation.h"
#include "game/shop/window/DiamondsShopDialog.h"
#include "platform/App.h"

namespace game {

namespace {

/// The pot may have run empty while the player paid. After a reinstall nobody knows what was in it, but it
/// can't have been less than it is sold with.
IAPItemData potContents(const IAPItemData& promised) {
    return {std::max({appData()->diamondsInPot, promised.diamondCount, GoldenPotManager::middleDiamonds})};
}

/// An offer gives what it holds now. If it has gone while the player paid, what was promised counts.
std::optional<IAPItemData> contentsToGive(const std::string& product, const PurchaseRequest* request) {
    const std::optional<IAPItemData> promised = request ? request->contents : std::nullopt;
    if (Product::is(product, Product::GOLDEN_POT)) return potContents(promised.value_or(IAPItemData{}));
    const auto now = IAPItemData::getItemDataByProduct(Product::withoutSale(product));
    return now ? now : promised;
}

/// Nothing when nobody knows what is in it.
std::optional<CompletedPurchase> describePurchase(const std::string& product) {
    const PurchaseRequest* request = PurchaseLedger::getInstance()->requestFor(product);
    const auto contents = contentsToGive(product, request);
    if (!contents) return {};
    return CompletedPurchase{product, request ? request->location : getIAPLocation(product), *contents,
                             *contents};
}

void addItemsToPlayer(CompletedPurchase& purchase) {
    EndlessOfferFeatureManager* endlessOffer = EndlessOfferFeatureManager::getInstance();
    if (endlessOffer->getIAPDataByProduct(purchase.product))
        return endlessOffer->onItemPurchased(purchase.product);
    purchase.given.diamondCount =
        DoubleProfitManager::getInstance()->applyOffer(purchase.contents.diamondCount, purchase.product);
    grant(purchase.given.gifts(), {});
}

void finishOnceSaved(const platform::Purchase& receipt) {
    auto* store = global<platform::Shop>();
    appData()->write(on(store, [store, receipt] { store->finish(receipt); }));
}

void bookPrice(const std::string& product) {
    const double price = IAPPriceData::getPriceByProduct(product);
    AppData* data = appData();
    data->mostExpensivePurchasePrice = std::fmax(data->mostExpensivePurchasePrice, price);
    ++data->iapsCounter;
    data->totalRevenue += price;
    data->lastPurchaseTime = TimeUtils::now().milliseconds;
    app()->specialOffersManager->saveIAPPurchase(product);
}

void tellSeller(const std::string& product) {
    if (Product::is(product, Product::GOLDEN_POT)) GoldenPotManager::onPotPurchased();
    if (!Product::is(product, Product::STORY_SALE)) return;
    if (product.starts_with("kvl_pack2"))
        app()->storySaleEventManager->processPack2Purchased();
    else
        app()->storySaleEventManager->processPack3Purchased();
}

/// For those who try out offers: they go on as players who have never paid.
bool areOffersTested() { return QZMobileUtils::getGameData()["specialofferstest"].flag(); }

void becomePayer(const std::string& product) {
    guarded([] { app()->onFirstPurchaseEvent.dispatch(); });
    if (Product::is(product, Product::REMOVE_ADS) || !areOffersTested()) app()->ads->disableAds();
    app()->parseDB->updatePlayer(Value::record({{"isPaid", appData()->wasAnyPurchase}}));
}

void closeWhatHasSoldIt() {
    if (DiamondsShopDialog* shop = DiamondsShopDialog::visibleInstance()) shop->forceClose();
    ShopDiscountsDialogBase::destroyPromoDialog();
    if (auto* map = dynamic_cast<LevelPack*>(app()->screenManager->currentScreen.get())) map->updateUiIcons();
}

void inForeground(const Callback<>& call) { global<platform::App>()->whenActive(call); }

}  // namespace

void ShowAdsRemovedPurchaseHandler::handle() { app()->ads->showAdsAreRemovedDialog(); }

// ---- the store's answers

void SuccessPurchaseResolver::initStore() {
    auto* store = global<platform::Shop>();
    if (!store) return;
    store->load(Config::CONFIG().iapids);
    store->failed.addListener(on<&SuccessPurchaseResolver::onFailed>(getInstance()));
    store->cancelled.addListener(on<&SuccessPurchaseResolver::onCancelled>(getInstance()));
    store->listenToPurchases(on<&SuccessPurchaseResolver::onPurchased>(getInstance()));
}

void SuccessPurchaseResolver::onPurchased(const platform::Purchase& receipt) {
    inForeground(on(this, [this, receipt] { itemPurchased(receipt); }));
}

void SuccessPurchaseResolver::onFailed(Object*, const std::string& product) {
    giveUp(product);
    inForeground(on(this, [this] {
        const Screen* screen = app()->screenManager->currentScreen;
        if (!screen || !screen->isHaveDialogByClass<PurchaseFailedDialog>())
            showDialog<PurchaseFailedDialog>(this, getText("purchase_failed_desc1"));
    }));
}

void SuccessPurchaseResolver::onCancelled(Object*, const std::string& product) {
    giveUp(product);
    inForeground(
        on(this, [this] { showDialog<PurchaseFailedDialog>(this, getText("purchase_failed_desc2")); }));
}

void SuccessPurchaseResolver::giveUp(const std::string& product) {
    _firstPurchaseHandler = make<ShowAdsRemovedPurchaseHandler>();
    _pendingHandler = nullptr;
    PurchaseLedger::getInstance()->close(product);
    app()->gameBlocker->destroyBlock();
    GoldenPotManager::clearPotIfTimerIsExpired();  // it may have waited for this answer
}

// ---- a purchase

/// All of it is one save. Views hear of it on the way, and one that fails must not part the goods from the
/// note that they were given, nor leave the adverts on.
void SuccessPurchaseResolver::itemPurchased(const platform::Purchase& receipt) {
    if (PurchaseLedger::getInstance()->wasGranted(receipt)) return finishOnceSaved(receipt);
    const std::string& product = receipt.product;
    app()->gameBlocker->destroyBlock();
    std::optional<CompletedPurchase> purchase = describePurchase(product);
    // The store tells of it again at the next start, when the offer may be known.
    if (!purchase)
        return app()->parseDB->saveWarning(join("No contents for ", product),
                                           "SuccessPurchaseResolver.itemPurchased");

    guarded([&] { addItemsToPlayer(*purchase); });
    PurchaseLedger::getInstance()->noteGranted(receipt);
    finishOnceSaved(receipt);
    bookPrice(product);
    guarded([&] { tellSeller(product); });

    playSound(Product::is(product, Product::STORY_SALE) ? StorySalePieceS : BuyS);
    if (!appData()->wasAnyPurchase) guarded([&] { greetFirstPurchase(product); });
    guarded([&] { app()->itemPurchasedEvent.dispatch(product); });
    if (!appData()->wasAnyPurchase) becomePayer(product);
    IAPLogger::log(*purchase);
    closeWhatHasSoldIt();
    DiamondsCounter::showArrival(purchase->given.diamondCount);
}

void SuccessPurchaseResolver::greetFirstPurchase(const std::string& product) {
    if (Product::is(product, Product::BUILD_EXTENSION)) return app()->ads->showAdsAreRemovedDialog();
    if (Product::is(product, Product::REMOVE_ADS) || Product::is(product, Product::ENDLESS_OFFER) ||
        areOffersTested())
        return;
    if (Product::is(product, Product::STORY_SALE))
        app()->firstPurchaseInStorySaleEvent.dispatch();
    else if (_firstPurchaseHandler)
        _firstPurchaseHandler->handle();
}

void SuccessPurchaseResolver::handlePendingFirstPurchaseHandler() {
    if (const auto handler = std::exchange(_pendingHandler, nullptr)) handler->handle();
}

double SuccessPurchaseResolver::getTimeSinceLastPurchaseMin() {
    return TimeUtils::msToMinutes(std::abs(TimeUtils::now().milliseconds - appData()->lastPurchaseTime));
}

}  // namespace game

#include "game/shop/purchase/SuccessPurchaseResolver.h"

#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/calendar/Event.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/player/AbsentPlayers.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/Contents.h"
#include "game/shop/purchase/PurchaseFailedDialog.h"
#include "game/shop/purchase/PurchaseLocation.h"
#include "platform/App.h"

namespace game {

namespace {

PurchaseRequest requestOf(const std::string& product) {
    const PurchaseRequest* request = PurchaseLedger::getInstance()->requestFor(product);
    return request ? *request : PurchaseRequest{product, getIAPLocation(product)};
}

/// Nothing when nobody can say what is in it.
std::optional<CompletedPurchase> give(PurchaseRequest request) {
    request.contents = contentsToGive(request);
    const IAPItemData before = IAPItemData::owned();
    if (!deliver(request)) return {};
    return CompletedPurchase{request.product, request.location, fromValue<IAPItemData>(request.contents),
                             IAPItemData::owned() - before};
}

void finishOnceSafe(const platform::Purchase& receipt) {
    auto* store = global<platform::Shop>();
    PurchaseLedger::getInstance()->whenSafe(receipt, on(store, [store, receipt] { store->finish(receipt); }));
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

void becomePayer(const std::string& product) {
    guarded([] { app()->onFirstPurchaseEvent.dispatch(); });
    if (Product::is(product, Product::REMOVE_ADS) || !areOffersTested()) app()->ads->disableAds();
    app()->parseDB->updatePlayer(Value::record({{"isPaid", appData()->wasAnyPurchase}}));
}

void inForeground(const Callback<>& call) { global<platform::App>()->whenActive(call); }

}  // namespace

// ---- the store's answers

void SuccessPurchaseResolver::initStore() {
    auto* store = global<platform::Shop>();
    if (!store) return;
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&PurchaseLedger::onTrueTime>(PurchaseLedger::getInstance()));
    AbsentPlayers::getInstance()->mustBeGivenAgain.addListener(
        on<&SuccessPurchaseResolver::giveAgain>(getInstance()));
    store->load(productIds());
    store->failed.addListener(on<&SuccessPurchaseResolver::onFailed>(getInstance()));
    store->cancelled.addListener(on<&SuccessPurchaseResolver::onCancelled>(getInstance()));
    store->listenToPurchases(on<&SuccessPurchaseResolver::onPurchased>(getInstance()));
}

/// What nobody has asked for here may have been given by another device: his record tells.
void SuccessPurchaseResolver::onPurchased(const platform::Purchase& receipt) {
    inForeground(on(this, [this, receipt] {
        const PurchaseRequest* request = PurchaseLedger::getInstance()->requestFor(receipt.product);
        if (request && Purse::getInstance()->hasRun(request->run)) return itemPurchased(receipt);
        app()->cloudManager->syncDiamonds(on(this, [this, receipt] { itemPurchased(receipt); }));
    }));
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
    PurchaseLedger::getInstance()->noteFailed(product);
    app()->gameBlocker->destroyBlock();
    GoldenPotManager::clearPotIfTimerIsExpired();  // it may have waited for this answer
}

// ---- a purchase

/// All of it is one save. Views hear of it on the way, and one that fails must not part the goods from the
/// note that they were given, nor leave the adverts on.
void SuccessPurchaseResolver::itemPurchased(const platform::Purchase& receipt) {
    PurchaseLedger* ledger = PurchaseLedger::getInstance();
    if (ledger->wasGranted(receipt)) return finishOnceSafe(receipt);
    const std::string& product = receipt.product;
    app()->gameBlocker->destroyBlock();
    const bool isElsewhere = Purse::getInstance()->wasGivenElsewhere(receipt.transaction);
    const PurchaseRequest* request = ledger->requestFor(product);
    const std::string askedIn = request ? request->run : "";
    const auto purchase = isElsewhere ? std::nullopt : give(requestOf(product));
    // The store tells of it again at the next start, when the offer may be known.
    if (!purchase && !isElsewhere)
        return app()->parseDB->saveWarning(join("No contents for ", product),
                                           "SuccessPurchaseResolver.itemPurchased");

    ledger->noteGranted(receipt);
    finishOnceSafe(receipt);
    if (!purchase) return;
    Purse::getInstance()->notePaid(receipt.transaction, purchase->given.gifts(), askedIn);
    AbsentPlayers::getInstance()->noteBought(product);
    app()->cloudManager->syncDiamonds();  // of boosters, too, his record knows before the phone can be lost
    bookPrice(product);

    guarded([&] { app()->itemPurchasedEvent.dispatch(product); });
    if (!appData()->wasAnyPurchase) becomePayer(product);
    IAPLogger::log(*purchase);
    guarded([&] { completed.dispatch(*purchase); });
}

/// Diamonds and boosters go along by themselves.
void SuccessPurchaseResolver::giveAgain(Object*, const std::string& product) {
    const Event* seller = Product::sellerOf(product);
    if (seller && seller->personal.takeOut)
        seller->onPurchased({.product = product, .contents = contentsNow(product)});
}

void SuccessPurchaseResolver::handleFirstPurchase() {
    if (_firstPurchaseHandler) _firstPurchaseHandler->handle();
}

void SuccessPurchaseResolver::handlePendingFirstPurchaseHandler() {
    if (const auto handler = std::exchange(_pendingHandler, nullptr)) handler->handle();
}

double SuccessPurchaseResolver::getTimeSinceLastPurchaseMin() {
    return TimeUtils::msToMinutes(std::abs(TimeUtils::now().milliseconds - appData()->lastPurchaseTime));
}

}  // namespace game

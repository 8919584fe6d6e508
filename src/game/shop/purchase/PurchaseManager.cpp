#include "game/shop/purchase/PurchaseManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/Application.h"
#include "game/cloud/player/Purse.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/Contents.h"
#include "game/shop/purchase/PurchaseFailedDialog.h"
#include "game/shop/purchase/PurchaseLedger.h"
#include "game/shop/purchase/PurchaseLocation.h"

namespace game {

namespace {

/// A game that was ended while the store still asked never hears an answer.
constexpr double LONGEST_WAIT_FOR_STORE = TimeUtils::DAY;

std::string logDataOf(std::string_view product) {
    const auto goods = IAPItemData::getItemDataByProduct(product);
    if (!goods || Product::is(product, Product::REMOVE_ADS)) return CommonLogger::getPurchaseLogData({});
    return CommonLogger::getPurchaseLogData(goods->gifts());
}

}  // namespace

bool PurchaseManager::tryToPurchaseProduct(std::string_view product, std::string_view location) {
    auto* store = global<platform::Shop>();
    if (!store) {
        showDialog<PurchaseFailedDialog>(app(), getText("purchase_failed_desc1"));
        return false;
    }
    if (store->isBusy()) {
        showDialog<InfoDialog>(app(), getText("transaction_incomplete_message"));
        return false;
    }
    PurchaseLedger::getInstance()->open(
        {.product = std::string(product),
         .location = location.empty() ? getIAPLocation(product) : std::string(location),
         .contents = contentsNow(product),
         .time = TimeUtils::now().milliseconds,
         .run = Purse::getInstance()->run()});
    app()->gameBlocker->createBlock();
    store->buy(product, logDataOf(product));
    return true;
}

bool PurchaseManager::isOpen(std::string_view product) {
    const PurchaseRequest* request = PurchaseLedger::getInstance()->requestFor(product);
    return request && !request->hasFailed &&
           std::abs(TimeUtils::now().milliseconds - request->time) < LONGEST_WAIT_FOR_STORE;
}

bool PurchaseManager::isAwaited(std::string_view product) {
    return isOpen(product) &&
           PurchaseLedger::getInstance()->requestFor(product)->run == Purse::getInstance()->run();
}

}  // namespace game

#include "game/shop/purchase/IAPLogger.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/analytics/CommonLogger.h"
#include "game/analytics/FireBaseLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/EventFacts.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/rewards/Bonus.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/SpecialOfferLogger.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

struct StoryPack {
    std::string_view product, logName;
    bool isForPayers;
    int itemType;
};

constexpr StoryPack STORY_PACKS[] = {
    {"kvl_pack2_birthday_paid", "kvl_story_sale_pack2_paid", true, ItemTypeGE::Pack2_StorySale_Paid},
    {"kvl_pack3_birthday_paid", "kvl_story_sale_pack3_paid", true, ItemTypeGE::Pack3_StorySale_Paid},
    {"kvl_pack2_birthday_not_paid", "kvl_story_sale_pack2_not_paid", false,
     ItemTypeGE::Pack2_StorySale_NOT_Paid},
    {"kvl_pack3_birthday_not_paid", "kvl_story_sale_pack3_not_paid", false,
     ItemTypeGE::Pack3_StorySale_NOT_Paid}};

const StoryPack* storyPackOf(std::string_view product) {
    const auto* pack = std::ranges::find(STORY_PACKS, product, &StoryPack::product);
    return pack == std::end(STORY_PACKS) ? nullptr : pack;
}

bool isOffer(std::string_view product) {
    return Product::is(product, Product::STARTER_PACK) || Product::is(product, Product::SPECIAL_OFFER);
}

EconomyRow economyRowOf(const CompletedPurchase& purchase) {
    EconomyRow row{ActionGE::Bought, ItemTypeGE::Diamonds, 1, purchase.location};
    if (const StoryPack* pack = storyPackOf(purchase.product)) {
        if (pack->isForPayers == EventFacts::get().isSaleForPayers()) row.itemType = pack->itemType;
    } else if (Product::is(purchase.product, Product::REMOVE_ADS)) {
        row.itemType = ItemTypeGE::RemoveADS;
    } else if (Product::is(purchase.product, Product::BUILD_EXTENSION)) {
        row.itemType = ItemTypeGE::Build_Event_Extension;
    } else if (Product::is(purchase.product, Product::SEASON_PASS)) {
        row.itemType = ItemTypeGE::Season_Pass_Gold_Key;
        row.stage = EventFacts::get().passStage();
    } else {
        row.itemAmount = purchase.given.diamondCount;
    }
    return row;
}

void logEconomyRows(const CompletedPurchase& purchase) {
    GameEconomyUtil::log(economyRowOf(purchase));
    if (!isOffer(purchase.product) && !Product::is(purchase.product, Product::COMMON_PACK)) return;
    for (const GiftData& booster : purchase.given.boosters())
        GameEconomyUtil::log({ActionGE::Bought, Bonus::find(booster.bonusName)->economyType, booster.count,
                              purchase.location});
}

std::string logNameOf(const CompletedPurchase& purchase) {
    if (const StoryPack* pack = storyPackOf(purchase.product)) return std::string(pack->logName);
    // A step of the endless offer may open a box besides.
    const bool isDoubled =
        purchase.given != purchase.contents && !Product::is(purchase.product, Product::ENDLESS_OFFER);
    return join(purchase.product, isDoubled ? "_dv" : "");
}

void postPurchaseRow(const Value& row) {
    FireBaseLogger::logEvent("purchase",
                             Value::record({{"price", row["price"]}, {"product_id", row["product"]}}));
    if (!Product::is(row["product"].text(), Product::GOLDEN_POT)) return CloudLog::logIAP(row);
    // The pot's own row points to this one.
    CloudLog::logIAP(
        row,
        on(app(), [](const Value& saved) { GoldenPotManager::logPotPurchase(saved["objectId"].text()); }),
        on(app(), [] { GoldenPotManager::logPotPurchase(""); }));
}

/// A purchase that doesn't reach the disk is reported again, and the revenue would be counted twice.
void logPurchaseRow(const CompletedPurchase& purchase) {
    Value row = IAPLogger::stockBefore(purchase.given);
    row["product"] = logNameOf(purchase);
    row["price"] = IAPPriceData::getPriceByProduct(purchase.product);
    row["location"] = purchase.location;
    row["diamondsAmount"] = purchase.given.diamondCount;
    row["levelNum"] = app()->logHelper->lastPlayedLevel;
    row["maxDoneLevel"] = appData()->maxDoneLevel();
    appData()->write(on(app(), [row] { postPurchaseRow(row); }));
}

void logAnalyticsEvents(const CompletedPurchase& purchase) {
    if (isOffer(purchase.product) || isAwesomeDeal(purchase.product))
        CommonLogger::logPromotion(CommonLogger::Promotion_Action_Purchased, purchase.product);
    logGifts(purchase.contents.gifts(), {.location = AppsFlyerLocation::locationForInAppPurcheses(
                                             Product::is(purchase.product, Product::STORY_SALE))});
}

}  // namespace

void IAPLogger::log(const CompletedPurchase& purchase) {
    if (Product::is(purchase.product, Product::ENDLESS_OFFER))
        return logPurchaseRow(purchase);  // it tells the rest itself
    logEconomyRows(purchase);
    logPurchaseRow(purchase);
    SpecialOfferLogger::logOffersAction(purchase.product, SpecialOfferLoggerAction::PURCHASED,
                                        purchase.given);
    logAnalyticsEvents(purchase);
}

Value IAPLogger::stockBefore(const IAPItemData& given) {
    const AppData* data = appData();
    const TimeBoostersManager* timeBoosters = app()->timeBoostersManager;
    return Value::record({{"diamondB", data->diamondCount - given.diamondCount},
                          {"bombB", data->bomb1Count() - given.bomb1Count},
                          {"crossB", data->bomb2Count() - given.bomb2Count},
                          {"colorB", data->bomb3Count() - given.bomb3Count},
                          {"mittenB", data->mittenCount() - given.mittenCount},
                          {"preMoveB", timeBoosters->getBoosterCount(TimeBooster::MOVES)},
                          {"preHorizontalB", timeBoosters->getBoosterCount(TimeBooster::HORIZONTAL)},
                          {"preVerticalB", timeBoosters->getBoosterCount(TimeBooster::VERTICAL)}});
}

}  // namespace game

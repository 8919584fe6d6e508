/*
 * Fills a purchase dialog for one booster type with the manager's current offer: its picture, the
 * amount, a description and a price button that carries the goods and the analytics sources.
 */
#include "game/play/timeBoosters/TimeBoosterPurchaseDialog.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/Application.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/ui.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

void TimeBoosterPurchaseDialog::fill() {
    createDiamondCounter();
    // The offer is optional: without one the dialog shows just the diamond counter, and nothing
    // can be bought.
    if (const auto offer = app()->timeBoostersManager->getBoosterPurchaseData(_type)) createOffer(*offer);
}

void TimeBoosterPurchaseDialog::createOffer(const TimeBoosterPurchaseData& offer) {
    const TimeBooster& booster = TimeBooster::of(_type);
    drawAni(booster.movieName, LOOP)->setScale(1.5);
    move(504, 350);
    rotate(booster.degrees);
    drawGraphics(ui::transparent_back_new_boosters_bg1)->setPosition(700, 510);
    // An amount of 3 reads "x3". The price button below takes the same offer, so label and goods
    // agree.
    addChild(makeTextAround({700, 508}, join("x", offer.amount), 72, {.maxWidth = 130}));
    addText(getText(booster.description), {.y = 790, .size = 62});
    addPriceButton({.price = offer.price,
                    .goods = {std::string(booster.boosterName), offer.amount},
                    .source = AppsFlyerLocation::definePreLevelBoosterShopLocation(),
                    .economyLocation = AppsFlyerLocation::boosterEconomyLocation()});
}

}  // namespace game

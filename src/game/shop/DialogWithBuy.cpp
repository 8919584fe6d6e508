#include "game/shop/DialogWithBuy.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/CloudManager.h"
#include "game/names/Sounds.h"
#include "game/rewards/Bonus.h"
#include "game/shop/DiamondsCounter.h"
#include "game/shop/DiamondsProcessor.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

namespace {

void logSpend(const Purchase& purchase) {
    constexpr int SPENT = 1, DIAMONDS = 1;  // action and item of economy rows
    const Bonus* goods = Bonus::find(purchase.goods.bonusName);
    CloudManager::logGameEconomy(
        Value::record({{"action", SPENT},
                       {"itemType", DIAMONDS},
                       {"itemAmount", purchase.price},
                       {"itemPType", goods ? goods->economyType : purchase.itemPType},
                       {"itemPAmount", goods ? purchase.goods.count : purchase.itemPAmount},
                       {"location", purchase.economyLocation},
                       {"levelNum", app()->logHelper->lastPlayedLevel}}));
    CommonLogger::logCurrencySpend(GamePlayConfig::BONUS_DIAMONDS, purchase.source, purchase.price);
}

}  // namespace

void DialogWithBuy::makePurchase(const Purchase& purchase) {
    if (isLocked() || DiamondsProcessor::getInstance()->transactionInProgress()) return;
    _payment = lock();
    const Callback<bool> answer = tied<bool>(on<&DialogWithBuy::onAnswer>(this));
    Object* receiver = purchase.deliver ? purchase.deliver.owner() : appData();
    const Callback<> paid = on(receiver, [purchase, answer] {
        grant({purchase.goods}, {.location = purchase.source});
        purchase.deliver();
        logSpend(purchase);
        answer(true);
    });
    DiamondsProcessor::getInstance()->spend(purchase.price, paid.tiedTo(receiver),
                                            tied([answer] { answer(false); }));
}

void DialogWithBuy::onAnswer(bool isPaid) {
    _payment.release();
    if (isPaid)
        onPurchaseSuccessful();
    else
        onPurchaseFailed();
}

void DialogWithBuy::onPurchaseSuccessful() {
    playSound(BuyS);
    forceClose();
}

void DialogWithBuy::onPurchaseFailed() { DiamondsShopFacade::getInstance()->openShopDialog(false); }

void DialogWithBuy::addPriceButton(Point place, const Purchase& purchase) {
    const LargeButtonData price{
        .x = place.x, .y = place.y, .text = join(purchase.price), .width = 480, .fontSize = 82};
    addButton(GreenLargeDiamondButton, price, tied([this, purchase] { makePurchase(purchase); }))
        ->setName("buy");
}

void DialogWithBuy::createDiamondCounter(Plus plus) {
    _diamondsCounter = own(make<DiamondsCounter>(plus == WITH_PLUS));
    _diamondsCounter->slideIn();
}

void DialogWithBuy::startDestroy() {
    if (_diamondsCounter && !isClosing()) _diamondsCounter->slideOut();
    FrondelDialog::startDestroy();
}

}  // namespace game

/*
 * Sells for diamonds from a dialog and reports each sale to both logs. makePurchase locks the
 * dialog and asks DiamondsProcessor for the price; once it is paid, the goods are granted and
 * logged, and onAnswer unlocks the dialog and calls one of the two handlers, which subclasses may
 * override. Delivery is tied to the receiver and the answer to the dialog, so closing the dialog
 * loses only the answer.
 */
#include "game/shop/DialogWithBuy.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/Bonus.h"
#include "game/shop/DiamondsCounterController.h"
#include "game/shop/DiamondsShopFacade.h"
#include "game/wallet/DiamondsProcessor.h"

namespace game {

namespace {

void logSpend(const Purchase& purchase) {
    // Goods that Bonus knows bring their own type and count; for others the purchase's itemPType
    // and itemPAmount are logged.
    const Bonus* goods = Bonus::find(purchase.goods.bonusName);
    GameEconomyUtil::log({.action = ActionGE::Spent,
                          .itemType = ItemTypeGE::Diamonds,
                          .itemAmount = purchase.price,
                          .location = purchase.economyLocation,
                          .itemPType = goods ? goods->economyType : purchase.itemPType,
                          .itemPAmount = goods ? purchase.goods.count : purchase.itemPAmount});
    CommonLogger::logCurrencySpend(GamePlayConfig::BONUS_DIAMONDS, purchase.source, purchase.price);
}

}  // namespace

void DialogWithBuy::makePurchase(const Purchase& purchase) {
    // A second tap while the first payment runs would otherwise pay twice.
    if (isLocked()) return;
    _payment = lock();
    const Callback<bool> answer = tied<bool>(on<&DialogWithBuy::onAnswer>(this));
    // Whoever owns deliver must still exist to be paid for; without a deliver that is appData.
    Object* receiver = purchase.deliver ? purchase.deliver.owner() : appData();
    // The purchase is captured by value, because the payment may outlast the caller's copy. The
    // answer comes last, so that onPurchaseSuccessful finds the goods granted.
    const Callback<> paid = on(receiver, [purchase, answer] {
        grant({purchase.goods}, {.location = purchase.source});
        purchase.deliver();
        logSpend(purchase);
        answer(true);
    });
    const bool isAsked = DiamondsProcessor::getInstance()->spend(purchase.price, paid.tiedTo(receiver),
                                                                 tied([answer] { answer(false); }));
    // Nothing was asked for, so the lock is given back here and not in onAnswer.
    if (!isAsked) _payment.release();
}

void DialogWithBuy::onAnswer(bool isPaid) {
    // Released before the handlers, so that they find the dialog free of the payment's lock.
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

void DialogWithBuy::addPriceButton(const Purchase& purchase) {
    const LargeButtonData price{.text = join(purchase.price), .width = 480, .fontSize = 82};
    addButton(GreenLargeDiamondButton, price, tied([this, purchase] { makePurchase(purchase); }))
        ->setName("buy");
}

void DialogWithBuy::createDiamondCounter(Plus plus) {
    const auto controller = make<DiamondsCounterController>(plus == WITH_PLUS);
    run(controller);
    _diamondsCounter = controller->counter();
}

void DialogWithBuy::startDestroy() {
    // Slides out only if the dialog isn't closing yet, so it has to be asked before the base class
    // starts to close it.
    if (_diamondsCounter && !isClosing()) _diamondsCounter->slideOut();
    FrondelDialog::startDestroy();
}

}  // namespace game

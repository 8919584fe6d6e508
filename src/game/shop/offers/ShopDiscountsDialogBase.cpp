/*
 * Holds what the offers' dialogs share, from opening to clean-up. fill prepares the surroundings
 * and then calls createWindow, where a subclass builds its content. A tap to buy sets _isBuyTapped
 * and asks the store, while the dialog stays open until a purchase completes, the countdown ends
 * or it is closed otherwise. On the way out it undoes what opening changed: the counter, the plus
 * signs and isIAPPromoActive.
 */
#include "game/shop/offers/ShopDiscountsDialogBase.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/shop/DiamondsCounter.h"
#include "game/shop/offers/views/OfferPieces.h"
#include "game/shop/offers/views/StarterPackDialog.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"

namespace game {

Ref<ShopDiscountsDialogBase> ShopDiscountsDialogBase::create(const IAPData& offer) {
    const Ref dialog = make<StarterPackDialog>(offer);
    CommonLogger::logPromotion(CommonLogger::Promotion_Action_Displayed, offer.product);
    return dialog;
}

DialogLook ShopDiscountsDialogBase::look() const {
    return {.layer = DialogLayer::SUPER_DIALOG, .lift = global<IBanner>()->adHeight() / 2};
}

void ShopDiscountsDialogBase::fill() {
    app()->hidePlusSignEvent.dispatch();
    // On the level pack screen _counter stays null, which startDestroy allows for.
    if (!app()->screenManager->isOn(ScreenNames::LEVEL_PACK)) {
        _counter = own(make<DiamondsCounter>(false));
        _counter->slideIn();
    }
    // The resolver is shared, so the flag keeps the dialog open when a purchase completes before
    // its own button was tapped.
    listen(SuccessPurchaseResolver::getInstance()->completed, [this] {
        if (_isBuyTapped) forceClose();
    });
    createWindow();
}

/// To say no must be easy, also where the panel is too wide to grow on a phone as others do.
Node* ShopDiscountsDialogBase::closeButtonContent() {
    Node* face = FrondelDialog::closeButtonContent();
    face->setScale(DialogLook::PHONE_SCALE);
    return face;
}

bool ShopDiscountsDialogBase::hasCountdown() { return !QZMobileUtils::showHiddenIAPs(); }

TimerElement* ShopDiscountsDialogBase::createCountdown(const TimerLook& look, Point place) {
    TimerElement* countdown = addChild(makeOfferCountdown(look, place));
    listen(countdown->TimerExpiredEvent, on<&Dialog::forceClose>(this));
    countdown->StartTimer(timeToEnd(_data));
    return countdown;
}

void ShopDiscountsDialogBase::onYes() {
    _isBuyTapped = true;
    askStore();
}

/// Who has wanted one offer is left alone with the next for a day longer.
void ShopDiscountsDialogBase::askStore() {
    // Written before the store answers, so the rest also holds when the purchase is called off.
    appData()->setLastSaleShown(TimeUtils::now().milliseconds + TimeUtils::DAY);
    PurchaseManager::tryToPurchaseProduct(_data.product);
}

void ShopDiscountsDialogBase::startDestroy() {
    // The countdown and a purchase can both ask to close; the second call must not slide the
    // counter out again.
    if (isClosing()) return;
    app()->isIAPPromoActive = false;
    if (_counter) _counter->slideOut();
    FrondelDialog::startDestroy();
}

void ShopDiscountsDialogBase::destroy() {
    // Only for a dialog taken down without startDestroy; one that is closing has lowered the flag
    // already.
    if (isOpened() && !isClosing()) app()->isIAPPromoActive = false;  // it goes with its screen
    app()->showPlusSignEvent.dispatch();
    FrondelDialog::destroy();
}

}  // namespace game

/*
 * Opens the diamond shop, one dialog at a time, and tells listeners when it opens and closes. A
 * purchase in between sets a flag, and on closing that flag decides whether a rewarded advert may
 * be offered.
 */
#include "game/shop/DiamondsShopFacade.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/adOffers/RewardedAdsDialogController.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/shop/window/DiamondsShopDialog.h"

namespace game {

void DiamondsShopFacade::build() {
    listen(app()->itemPurchasedEvent, [this] { _purchaseSuccessful = true; });
}

void DiamondsShopFacade::openShopDialog(bool withCounter) {
    if (_dialog && !_dialog->isDisposed()) return;
    // The purchase event is heard all the time, also with the shop closed, so an older purchase
    // must not count for this visit.
    _purchaseSuccessful = false;
    _dialog = showDialog<DiamondsShopDialog>(this, withCounter);
    listen(_dialog->removeEvent, on<&DiamondsShopFacade::onShopClosed>(this));
    dialogOpened.dispatch();
}

/// Who leaves with empty hands may have a diamond for an advert.
void DiamondsShopFacade::onShopClosed() {
    dialogClosed.dispatch();
    if (_purchaseSuccessful) return;
    // Counts visits without a purchase on whatever screen; the advert below also needs the map.
    ++appData()->shopOpeningIndex;
    if (app()->screenManager->isOn(ScreenNames::LEVEL_PACK) &&
        app()->rewardedAdsManager->isAvailableLevelMapRewardedAds())
        run(make<RewardedAdsDialogController>());
}

}  // namespace game

/*
 * Keeps the state of the banner, turns adverts off after a purchase and decides when to offer that
 * purchase. `isBottomAds` governs both the showing of the banner and the room kept for it.
 */
#include "game/mobile/AdManager.h"

#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/board/GameLocation.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/Language.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/shop/AdsRemovedSuccessDialog.h"
#include "game/shop/NoAdsDialog.h"
#include "platform/Business.h"

namespace game {

namespace {

constexpr int ADS_BETWEEN_OFFERS = 50;

}  // namespace

// The banner's height comes in pixels: 150 at 2.5 pixels per unit take 60 units, plus the safe
// zone. The room is kept even before the banner is shown.
double AdManager::adHeight() const {
    const double banner =
        isBottomAds ? DeviceInfo::shape().bannerHeight / global<Display>()->pixelsPerUnit() : 0;
    return banner + DeviceInfo::safeZoneBottom();
}

void AdManager::showBottomBanner() {
    if (!isBottomAds) return;
    QZMobileUtils::showNativeBannerAd();
    isBannerShown = true;
}

void AdManager::disableAds() {
    appData()->wasAnyPurchase = true;
    Config::CONFIG().paid = true;
    isBottomAds = false;
    if (auto* shop = global<platform::Shop>()) shop->setPayer();
    QZMobileUtils::disableBannerAds();
    QZMobileUtils::disableFSAds();
    // Told last, when `isBottomAds` is already false, so that a new layout gets the banner's room.
    if (Screen* screen = app()->screenManager->currentScreen) screen->onDisableAds();
    if (loc() && loc()->panels) loc()->panels->updateYPositions();
}

void AdManager::tryToDisplayNoAdsDialog() {
    ++appData()->adsCount;
    appData()->write();
    // True at 1, 51 and 101. The count is saved, so it goes on after a restart.
    if (appData()->adsCount % ADS_BETWEEN_OFFERS == 1) showDialog<NoAdsDialog>(this);
}

void AdManager::showAdsAreRemovedDialog() {
    showDialog<AdsRemovedSuccessDialog>(this, getText("congrats_all_levels"), getText("ads_removed"));
}

}  // namespace game

#include "game/mobile/ads/AdManager.h"

#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/board/GameLocation.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeactivationManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"
#include "game/mobile/adOffers/NoAdsDialog.h"
#include "game/mobile/ads/Banner.h"
#include "game/mobile/ads/Interstitials.h"
#include "platform/BannerHeight.h"
#include "platform/Business.h"

namespace game {

namespace {

constexpr double LONGEST_LOAD = 7;  // seconds that a player may be kept waiting for an interstitial

bool hasPaidForNoAds() { return appData()->wasAnyPurchase || Config::CONFIG().paid; }

void moveControlsToBannerTop() {
    if (Screen* screen = app()->screenManager->currentScreen) screen->onDisableAds();
    if (loc() && loc()->panels) loc()->panels->updateYPositions();
}

}  // namespace

double AdManager::adHeight() const {
    const bool hasBanner = isBottomAds && RemoteSettings::instance().bannerAds;
    const int pixels = hasBanner ? platform::bannerHeight(global<platform::Device>()->facts()) : 0;
    return pixels / global<Display>()->pixelsPerUnit() + DeviceInfo::safeZoneBottom();
}

void AdManager::showBottomBanner() {
    if (!isBottomAds) return;
    singleton<Banner>()->showNativeBannerAd();
    isBannerShown = true;
}

void AdManager::hideBanner() {
    if (hasPaidForNoAds()) return;
    singleton<Banner>()->hideNativeBannerAd();
    isBannerShown = isBottomAds = false;
}

void AdManager::restoreBanner() {
    if (hasPaidForNoAds()) return;
    isBottomAds = true;
    showBottomBanner();
}

void AdManager::onBannerSwitched() {
    if (!RemoteSettings::instance().bannerAds) singleton<Banner>()->hideNativeBannerAd();
    moveControlsToBannerTop();
}

void AdManager::showFullscreenAd(std::string_view location, Callback<bool> onEnd) {
    const auto ended = [this, onEnd](bool wasShown) {
        _backKey.release();
        uncoverGame();
        onEnd(wasShown);
    };
    _backKey = AndroidBackButton::getInstance()->lock();
    coverGame();
    singleton<Interstitials>()->showFullscreenAd({.location = std::string(location),
                                                  .done = on(this, ended),
                                                  .started = on<&AdManager::pauseGame>(this),
                                                  .timeout = LONGEST_LOAD});
}

void AdManager::coverGame() { app()->gameBlocker->createBlock(); }

void AdManager::pauseGame() {
    _isPausing = true;
    app()->deactivateManager->deactivateByAds();
}

/// An advert that never came must not wake a game that the player has left meanwhile.
void AdManager::uncoverGame() {
    if (std::exchange(_isPausing, false)) app()->deactivateManager->activateByAds();
    app()->gameBlocker->destroyBlock();
}

void AdManager::disableAds() {
    appData()->wasAnyPurchase = true;
    Config::CONFIG().paid = true;
    isBannerShown = isBottomAds = false;
    if (auto* shop = global<platform::Shop>()) shop->setPayer();
    singleton<Banner>()->disableBannerAds();
    singleton<Interstitials>()->disableFSAds();
    moveControlsToBannerTop();
}

void AdManager::enableAds() {
    Config::CONFIG().paid = false;
    if (auto* shop = global<platform::Shop>()) shop->setPayer(false);
    RemoteSettings& settings = RemoteSettings::instance();
    settings.fullscreenAds = settings.bannerAds = true;
    settings.take(RemoteConfigSlots::instance().REMOTE_CONFIG);
    restoreBanner();
    moveControlsToBannerTop();
}

void AdManager::tryToDisplayNoAdsDialog() {
    ++appData()->adsCount;
    appData()->write();
    if (appData()->adsCount % GamePlayConfig::ADS_PER_NO_AD_DIALOG == 1) showDialog<NoAdsDialog>(this);
}

void AdManager::showAdsAreRemovedDialog() { showDialog<AdsRemovedSuccessDialog>(this); }

}  // namespace game

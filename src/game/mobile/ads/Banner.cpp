/*
 * Passes banner requests on to the provider, and remembers the last one that came before the
 * remote settings.
 */
#include "game/mobile/ads/Banner.h"

#include "game/app/Config.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/RemoteSettings.h"

namespace game {

void Banner::showNativeBannerAd(AdsProviderBannerPosition position) {
    const RemoteSettings& settings = RemoteSettings::instance();
    if (Config::CONFIG().paid || !settings.bannerAds || QZMobileUtils::isPayingUser()) return;
    if (!settings.isReady)
        _waiting = position;
    else if (adsProvider())
        adsProvider()->showBanner(position);
}

void Banner::hideNativeBannerAd() {
    // Otherwise a request still waiting would bring the banner up after it was hidden.
    _waiting.reset();
    if (adsProvider()) adsProvider()->hideBanner();
}

void Banner::disableBannerAds() {
    RemoteSettings::instance().bannerAds = false;
    hideNativeBannerAd();
}

void Banner::showIfWaiting() {
    // Emptied first, because the call stores the position again if the settings still aren't
    // ready.
    if (const auto position = std::exchange(_waiting, std::nullopt)) showNativeBannerAd(*position);
}

}  // namespace game

#pragma once
#include <optional>

#include "game/mobile/ads/IAdsProvider.h"

namespace game {

/// The strip of advert at an edge of the screen. The service draws it; AdManager keeps its place free.
class Banner {
public:
    /// Nothing happens for a player who has paid. It waits for the remote settings, but not for a provider.
    void showNativeBannerAd(AdsProviderBannerPosition position = AdsProviderBannerPosition::BOTTOM);
    void hideNativeBannerAd();
    /// Until the remote settings switch them on again.
    void disableBannerAds();
    void showIfWaiting();

private:
    std::optional<AdsProviderBannerPosition> _waiting;
};

}  // namespace game

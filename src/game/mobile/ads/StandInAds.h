#pragma once
#include "engine/ui/BannerOverlay.h"
#include "game/app/Config.h"
#include "platform/fake/FakeAds.h"

namespace game {

/// For a developer's desktop: its stand-in needs no real key, and has its banner drawn.
inline void useStandInAds(platform::FakeAds* ads) {
    if (!ads) return;
    ads->bannerPainter = engine::BannerOverlay::show;
    if (std::string& key = Config::CONFIG().adsProviderAppKey; key.empty()) key = "000000000";
}

}  // namespace game

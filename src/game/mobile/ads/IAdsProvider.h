#pragma once
#include "game/app/Framework.h"

namespace game {

enum class AdsProviderEventType {
    INTERSTITIAL_READY_TO_SHOW,
    INTERSTITIAL_FAILED,  // none could be loaded
    INTERSTITIAL_SHOWN,
    INTERSTITIAL_CLOSED,
    INTERSTITIAL_SHOW_FAILED,
    REWARDED_VIDEO_START_SHOW,
    REWARDED_VIDEO_REWARDED,  // it has closed, and was watched
    REWARDED_VIDEO_CANCELED,
    REWARDED_VIDEO_FAILED,
};

enum class AdsProviderBannerPosition { TOP, BOTTOM };

/// Where adverts come from. It has one interstitial, one video and one banner at a time.
class IAdsProvider : public Object {
public:
    virtual void init(std::string_view appKey) = 0;
    virtual void registerAdNetwork() = 0;
    virtual void setConsent(bool isGiven) = 0;
    virtual void appActivatedHandler() = 0;
    virtual void appDeactivatedHandler() = 0;
    virtual void validateIntegration() = 0;

    virtual bool interstitialReady() const = 0;
    /// Gets one ready. If it has one, it says so before the call returns.
    virtual void startShowInterstitial(std::string_view location) = 0;
    virtual void showInterstitial() = 0;

    virtual bool rewardedVideoAvailable() const = 0;
    virtual void showRewardedVideo() = 0;

    virtual void showBanner(AdsProviderBannerPosition position) = 0;
    virtual void hideBanner() = 0;

    EventSender<AdsProviderEventType> happened{this};
};

/// Nothing until adverts may begin, and on a device that has none.
inline IAdsProvider* adsProvider() { return global<IAdsProvider>(); }

}  // namespace game

/*
 * Carries the game's advert calls to the device's service, several of them straight through, and
 * reports back by the inherited event. init comes first, since nothing is heard from the service
 * before it.
 */
#pragma once
#include "game/mobile/ads/IAdsProvider.h"
#include "platform/Business.h"

namespace game {

/// Adverts of the device's service. Of all that it reports, only what somebody waits for gets through.
class IronSourceAdsProvider : public IAdsProvider {
public:
    explicit IronSourceAdsProvider(platform::Ads* service) : _service(service) {}

    void init(std::string_view appKey) override;
    void registerAdNetwork() override { _service->registerForAttribution(); }
    void setConsent(bool isGiven) override { _service->setConsent(isGiven); }
    void appActivatedHandler() override { _service->resumed(); }
    void appDeactivatedHandler() override { _service->paused(); }
    void validateIntegration() override { _service->checkIntegration(); }

    bool interstitialReady() const override { return _service->isInterstitialLoaded(); }
    void startShowInterstitial(std::string_view location) override;
    void showInterstitial() override;

    bool rewardedVideoAvailable() const override { return _service->isRewardedAvailable(); }
    void showRewardedVideo() override;

    void showBanner(AdsProviderBannerPosition position) override;
    void hideBanner() override;

private:
    void onReport(Object* sender, const platform::AdEvent& report);
    void onInterstitial(platform::AdMoment moment);
    void onVideo(platform::AdMoment moment);
    void onBanner(platform::AdMoment moment);
    void endVideo(AdsProviderEventType how);

    const Ref<platform::Ads> _service;
    // Set by startShowInterstitial, so showInterstitial has to come after it.
    std::string _interstitialLocation;
    // True from the request until its load is reported, or until the banner is hidden. An
    // interstitial that is already loaded doesn't set its flag.
    bool _isInterstitialLoading = false, _isBannerLoading = false;
    // The reward is remembered until the closing. showRewardedVideo clears it, or an earlier
    // reward would count for the next video.
    bool _isVideoRunning = false, _rewardedAdsRewarded = false;
};

}  // namespace game

/*
 * Turns the service's reports into the events that the game waits for. onReport sorts them by
 * kind, and flags remember which load or video has been asked for, so that load and video reports
 * that come unasked stop here. An interstitial is loaded and shown by separate calls, whereas a
 * banner is shown as soon as it has loaded.
 */
#include "game/mobile/ads/IronSourceAdsProvider.h"

namespace game {

using platform::AdMoment;

void IronSourceAdsProvider::init(std::string_view appKey) {
    // Listening begins before the service starts, so that nothing reported during the start is
    // missed.
    _service->happened.addListener(on<&IronSourceAdsProvider::onReport>(this));
    _service->startQualityMonitor(appKey);
    _service->start(appKey);
}

void IronSourceAdsProvider::onReport(Object*, const platform::AdEvent& report) {
    switch (report.kind) {
        case platform::AdKind::INTERSTITIAL:
            return onInterstitial(report.moment);
        case platform::AdKind::REWARDED:
            return onVideo(report.moment);
        case platform::AdKind::BANNER:
            return onBanner(report.moment);
    }
}

void IronSourceAdsProvider::startShowInterstitial(std::string_view location) {
    // Kept for showInterstitial, since loading doesn't take a location.
    _interstitialLocation = location;
    _isInterstitialLoading = !interstitialReady();
    if (_isInterstitialLoading)
        _service->loadInterstitial();
    else
        happened.dispatch(AdsProviderEventType::INTERSTITIAL_READY_TO_SHOW);
}

void IronSourceAdsProvider::showInterstitial() { _service->showInterstitial(_interstitialLocation); }

void IronSourceAdsProvider::onInterstitial(AdMoment moment) {
    using enum AdsProviderEventType;
    switch (moment) {
        case AdMoment::LOADED:
        case AdMoment::LOAD_FAILED:
            // Cleared before the event goes out: after a failure a listener may start the next
            // load from inside it, which sets the flag again.
            if (!std::exchange(_isInterstitialLoading, false)) return;
            return happened.dispatch(moment == AdMoment::LOADED ? INTERSTITIAL_READY_TO_SHOW
                                                                : INTERSTITIAL_FAILED);
        case AdMoment::SHOWN:
            return happened.dispatch(INTERSTITIAL_SHOWN);
        case AdMoment::CLOSED:
            return happened.dispatch(INTERSTITIAL_CLOSED);
        case AdMoment::SHOW_FAILED:
            return happened.dispatch(INTERSTITIAL_SHOW_FAILED);
        default:
            return;
    }
}

void IronSourceAdsProvider::showRewardedVideo() {
    _isVideoRunning = true;
    _rewardedAdsRewarded = false;
    _service->showRewarded();
}

/// Once the reward is earned, a failure can't take it back: the closing decides.
void IronSourceAdsProvider::onVideo(AdMoment moment) {
    using enum AdsProviderEventType;
    if (!_isVideoRunning) return;
    if (moment == AdMoment::OPENED) happened.dispatch(REWARDED_VIDEO_START_SHOW);
    if (moment == AdMoment::REWARDED) _rewardedAdsRewarded = true;
    if (moment == AdMoment::CLOSED)
        endVideo(_rewardedAdsRewarded ? REWARDED_VIDEO_REWARDED : REWARDED_VIDEO_CANCELED);
    if (moment == AdMoment::SHOW_FAILED && !_rewardedAdsRewarded) endVideo(REWARDED_VIDEO_FAILED);
}

void IronSourceAdsProvider::endVideo(AdsProviderEventType how) {
    // A listener may ask for the next video at once, and clearing the flag afterwards would make
    // that video's reports be ignored.
    _isVideoRunning = false;
    happened.dispatch(how);
}

void IronSourceAdsProvider::showBanner(AdsProviderBannerPosition position) {
    _isBannerLoading = true;
    _service->loadBanner(position == AdsProviderBannerPosition::TOP);
}

void IronSourceAdsProvider::hideBanner() {
    // A load still under way then ends without showing its banner.
    _isBannerLoading = false;
    _service->hideBanner();
    _service->destroyBanner();
}

void IronSourceAdsProvider::onBanner(AdMoment moment) {
    if (moment != AdMoment::LOADED && moment != AdMoment::LOAD_FAILED) return;
    // The flag is tested first so that a failed load clears it too, and a later unasked load shows
    // nothing.
    if (std::exchange(_isBannerLoading, false) && moment == AdMoment::LOADED) _service->showBanner();
}

}  // namespace game

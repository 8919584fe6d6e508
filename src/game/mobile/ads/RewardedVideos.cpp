/*
 * Shows one advert at a time for a request and ends it with a single result. Early requests go to
 * an interstitial first, later ones to a video. Each kind has its own listener, which turns the
 * provider's events into the request's callbacks, and both share one count of adverts in
 * MobileData.
 */
#include "game/mobile/ads/RewardedVideos.h"

#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/RemoteSettings.h"

namespace game {

namespace {

void countRewardedAd() {
    ++MobileData::instance().rewardedCount;
    MobileData::instance().save();
}

/// Who has just watched a video is spared the next interstitial.
void noteWatchedVideo() {
    MobileData& data = MobileData::instance();
    data.lastFullscreenAdTime = data.lastRewardedTime = TimeUtils::now().milliseconds;
    data.save();
}

}  // namespace

bool RewardedVideos::isRewardedAdAvailable(bool useInterstitial) {
    const IAdsProvider* provider = adsProvider();
    return provider &&
           (provider->rewardedVideoAvailable() || (useInterstitial && provider->interstitialReady()));
}

void RewardedVideos::showRewardedAd(Request request) {
    while (isBusy()) end(End::REPLACED);  // whoever hears of it may ask again
    if (!adsProvider()) return request.ended(End::FAILED);
    _request = std::move(request);
    // With maxRewInts at 3, counts of 0, 1 and 2 take an interstitial, even if the request doesn't
    // ask for one; from 3 on a video comes first.
    if (MobileData::instance().rewardedCount < RemoteSettings::instance().maxRewInts)
        return showInterstitial();
    if (adsProvider()->rewardedVideoAvailable()) return showVideo();
    if (_request->useInterstitial) return showInterstitial();
    end(End::FAILED);
}

void RewardedVideos::showVideo() {
    // Counted when asked for, so a video that then fails counts too; an interstitial counts only
    // once it is shown.
    countRewardedAd();
    adsProvider()->happened.addListener(on<&RewardedVideos::onVideo>(this));
    adsProvider()->showRewardedVideo();
}

void RewardedVideos::showInterstitial() {
    // Added first, since an interstitial that is already loaded is announced inside the next call.
    adsProvider()->happened.addListener(on<&RewardedVideos::onInterstitial>(this));
    adsProvider()->startShowInterstitial("rewarded");
}

void RewardedVideos::onVideo(Object*, AdsProviderEventType event) {
    using enum AdsProviderEventType;
    switch (event) {
        case REWARDED_VIDEO_START_SHOW:
            return _request->started();
        case REWARDED_VIDEO_REWARDED:
            noteWatchedVideo();
            return end(End::COMPLETED);
        case REWARDED_VIDEO_CANCELED:
            return end(End::CANCELLED);
        case REWARDED_VIDEO_FAILED:
            return end(End::FAILED);
        default:
            return;
    }
}

void RewardedVideos::onInterstitial(Object*, AdsProviderEventType event) {
    using enum AdsProviderEventType;
    switch (event) {
        case INTERSTITIAL_READY_TO_SHOW:
            _request->started();
            return adsProvider()->showInterstitial();
        case INTERSTITIAL_SHOWN:
            return countRewardedAd();
        // An interstitial reports no reward, so closing it is enough.
        case INTERSTITIAL_CLOSED:
            return end(End::COMPLETED);
        case INTERSTITIAL_FAILED:
        case INTERSTITIAL_SHOW_FAILED:
            return end(End::FAILED);
        default:
            return;
    }
}

// Needs an open request. Listeners and request are cleared before the callback runs, so that a new
// request made there keeps its own.
void RewardedVideos::end(End how) {
    adsProvider()->happened.removeListenersOf(this);
    std::exchange(_request, std::nullopt)->ended(how);
}

}  // namespace game

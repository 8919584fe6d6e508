#pragma once
#include <optional>

#include "game/mobile/ads/IAdsProvider.h"

namespace game {

/// Shows the advert that a player has asked for: a video, or an interstitial in its place. Features go to
/// RewardedAdsManager.
class RewardedVideos : public Object {
public:
    enum class End { COMPLETED, CANCELLED, FAILED, REPLACED };
    struct Request {
        Callback<End> ended;
        Callback<> started = {};
        bool useInterstitial = false;  // when there is no video
    };

    static bool isRewardedAdAvailable(bool useInterstitial = false);
    /// It ends exactly once, perhaps at once; at the latest when the next one is asked for.
    void showRewardedAd(Request request);
    bool isBusy() const { return _request.has_value(); }

private:
    void showVideo();
    void showInterstitial();
    void onVideo(Object* sender, AdsProviderEventType event);
    void onInterstitial(Object* sender, AdsProviderEventType event);
    void end(End how);

    std::optional<Request> _request;
};

}  // namespace game

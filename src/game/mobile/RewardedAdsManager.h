#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: adverts that are watched for a reward, so many a day.
class RewardedAdsManager : public Object {
public:
    /// A new day begins with all of them.
    static void refreshRVAttempts() {}
    /// Reads its limits from the configuration again.
    void setExternalConfig() {}

    bool isAvailablePreDefeatRewardedAds() const { return isVideoReady; }
    bool isVideoReady = false;
    /// Shows a video, and gives the diamond for it, whoever is still there to see it.
    void watchForDiamond(std::string_view /*placement*/, std::string_view /*location*/) {
        adsNotActiveEvent.dispatch();
    }
    EventSender<> adsNotActiveEvent{this};
};

}  // namespace game

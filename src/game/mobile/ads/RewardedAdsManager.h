#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"
#include "game/mobile/ads/RewardedVideos.h"

namespace game {

/// Adverts that are watched for a reward. Those for a diamond come so many a day.
class RewardedAdsManager : public Object {
public:
    // Who offers it, as analytics is told.
    static constexpr std::string_view Ad_Placement_Decoration_Lives = "decoration_lives";
    static constexpr std::string_view Ad_Placement_Expedition_Lives = "expedition_lives";
    static constexpr std::string_view Ad_Placement_FortuneWheel = "fortune_wheel";
    static constexpr std::string_view Ad_Placement_PreDefeat = "pre_defeat_dialog";
    static constexpr std::string_view Ad_Placement_RewardedAds_Dialog = "rewarded_ads_dialog";
    static constexpr std::string_view Ad_Placement_RewardedAds_Icon = "rewarded_ads_icon";
    static constexpr std::string_view Ad_Placement_TravelSkipLevel = "travel_skip_level";
    static constexpr std::string_view Ad_Placement_Cheats = "cheats";

    /// Covers the screen, shows a video, and answers exactly once, in the foreground; the player has been
    /// told of a failure. What is earned belongs into `done`, so give it an owner that outlives all views. A
    /// request that is still open ends as not watched.
    void tryToShowRewardedAd(std::string_view placement, Callback<bool /*isWatched*/> done);
    /// The same for a diamond, which it gives and books itself. `location` names the offer to the server.
    void watchForDiamond(std::string_view placement, std::string_view location);

    static bool isAdAvailable() { return RewardedVideos::isRewardedAdAvailable(); }
    bool isAvailableLevelMapRewardedAds() const;
    bool isAvailablePreDefeatRewardedAds() const;
    int levelMapAdsLeft() const;

    /// A new day begins with all of them.
    void refreshRVAttempts();
    /// Reads its limits from the configuration again.
    void setExternalConfig();

    static void logAdsRewards(const Value& record);
    /// The player has asked for an advert, and there was none.
    void logNoAdsDialogShown();

    // For those who only look on.
    EventSender<> adsWatchedEvent{this};  // and once more when a diamond is booked
    EventSender<> adsWatchFailedEvent{this};
    EventSender<> adsNotActiveEvent{this};  // the offer is used up

protected:
    void build() override { refreshRVAttempts(); }

private:
    void onEnded(RewardedVideos::End end, const std::string& placement, const Callback<bool>& done);
    void countWatched(const std::string& placement);
    void answer(const Callback<bool>& done, bool isWatched);
    void finSeeAdForDiamonds(const std::string& placement, const std::string& location);
    void bookDiamondAd();

    int _rvAttemptsLevelMap = 0, _rvAttemptsPreDefeat = 0;  // none until the configuration has come
};

}  // namespace game

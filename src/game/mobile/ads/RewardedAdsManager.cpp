/*
 * Runs a rewarded advert from the player's wish to the result, and keeps the daily count of those
 * that pay a diamond. tryToShowRewardedAd covers the game and hands over to RewardedVideos,
 * onEnded uncovers it and logs the result, and answer reports back once the app is active.
 * watchForDiamond takes the same path, with a callback that grants the diamond and books the
 * advert. The counts lie in the save data, while the limits come from the remote configuration.
 */
#include "game/mobile/ads/RewardedAdsManager.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/analytics/AppsFlyerLogger.h"
#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/app/saves/RewardedAdsSaveData.h"
#include "game/calendar/EventFacts.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/DeviceNetworkManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/adOffers/NoRewardedAdsDialog.h"
#include "game/mobile/ads/AdManager.h"
#include "game/rewards/BatchDialog.h"
#include "game/rewards/Bonus.h"
#include "platform/App.h"

namespace game {

namespace {

constexpr int MOST_IN_A_DAY = 999;
constexpr int DIAMOND_ITEM = 1;  // in the server's rows

RewardedAdsSaveData& watched() { return *appData()->rewardedAdsData; }

// Clamped while still a double, because converting one that doesn't fit an int is undefined. So -3
// gives 0, 2.7 gives 2 and 5000 gives 999.
int allowance(const Value& configured, int usual) {
    return static_cast<int>(std::clamp<double>(numberOr(configured, usual), 0, MOST_IN_A_DAY));
}

bool areDiamondsOffered() {
    // Asks for a video that is ready; an interstitial isn't enough for the offer, though the
    // request itself may fall back on one.
    return RewardedAdsManager::isAdAvailable() &&
           appData()->maxDoneLevel() >= GamePlayConfig::REWARD_ADS_FROM_LEVEL;
}

void logAdEvent(std::string_view name, const std::string& placement) {
    AppsFlyerLogger::logEvent(name, Value::record({{"placement", placement}}));
}

}  // namespace

// ---- one request

void RewardedAdsManager::tryToShowRewardedAd(std::string_view placement, Callback<bool> done) {
    // Ends before the game is covered, so there is nothing to uncover.
    if (!DeviceNetworkManager::instance()->isReachable()) {
        showDialog<NoInternetDialog>(this);
        return answer(done, false);
    }
    // The placement is copied, as the callbacks may run after the caller's text is gone.
    const auto started = [placement = std::string(placement)] {
        app()->ads->pauseGame();
        logAdEvent("rewarded_ads_started", placement);
    };
    const auto ended = [this, done, placement = std::string(placement)](RewardedVideos::End end) {
        onEnded(end, placement, done);
    };
    // Covering comes first, because the request may end inside the call below and uncover the game
    // again.
    app()->ads->coverGame();
    singleton<RewardedVideos>()->showRewardedAd(
        {.ended = on(this, ended), .started = on(this, started), .useInterstitial = true});
}

void RewardedAdsManager::onEnded(RewardedVideos::End end, const std::string& placement,
                                 const Callback<bool>& done) {
    using enum RewardedVideos::End;
    if (end == REPLACED) return answer(done, false);  // the screen is the new request's by now
    app()->ads->uncoverGame();
    if (end == COMPLETED) {
        countWatched(placement);
    } else {
        showDialog<NoRewardedAdsDialog>(this, getText("not_got_booster_desc"));
        logAdEvent(end == CANCELLED ? "rewarded_ads_canceled" : "rewarded_ads_failed", placement);
    }
    answer(done, end == COMPLETED);
}

void RewardedAdsManager::countWatched(const std::string& placement) {
    ++watched().rvTotalCount;
    appData()->write();
    // The server is sent a step of one, not the local total.
    app()->parseDB->updatePlayer(Value::record({{"totalAdsWatched", Parse::increment(1)}}));
    CommonLogger::logAdView(CommonLogger::Ad_Format_Rewarded, placement);
}

// Waits for the app to be active, then tells the onlookers before the one who asked.
void RewardedAdsManager::answer(const Callback<bool>& done, bool isWatched) {
    global<platform::App>()->whenActive(on(this, [this, done, isWatched] {
        // An onlooker's fault must not cost the player the reward.
        guarded([&] { (isWatched ? adsWatchedEvent : adsWatchFailedEvent).dispatch(); });
        done(isWatched);
    }));
}

// ---- diamonds

void RewardedAdsManager::watchForDiamond(std::string_view placement, std::string_view location) {
    const auto pay = [this, placement = std::string(placement),
                      location = std::string(location)](bool isWatched) {
        if (isWatched) finSeeAdForDiamonds(placement, location);
    };
    tryToShowRewardedAd(placement, on(this, pay));
}

void RewardedAdsManager::finSeeAdForDiamonds(const std::string& placement, const std::string& location) {
    const GiftData diamond{std::string(GamePlayConfig::BONUS_DIAMONDS),
                           GamePlayConfig::DIAMONDS_FOR_REWARDED_ADS};
    grant({diamond}, {.location = AppsFlyerLocation::locationByRewardedAdsPlacement(placement)});
    logAdsRewards(
        Value::record({{"location", location}, {"itemType", DIAMOND_ITEM}, {"itemAmount", diamond.count}}));
    bookDiamondAd();
    showDialog<BatchDialog>(this, diamond, getText("diamond_for_ads_desc"));
}

void RewardedAdsManager::bookDiamondAd() {
    // This has to come before the date below is set, or yesterday's counts would stay. With 3 from
    // yesterday, the first advert today makes 1, not 4.
    refreshRVAttempts();  // it may be the first of a new day
    ++(loc() ? watched().rvPreDefeatCount : watched().rvLevelMapCount);
    watched().lastWatchRewardedAdDate1 = TimeUtils::now();
    appData()->write();
    adsWatchedEvent.dispatch();
    // On the map the offer can also end because no video is ready, not only because the count is
    // used up.
    if (loc() || !isAvailableLevelMapRewardedAds()) adsNotActiveEvent.dispatch();
}

bool RewardedAdsManager::isAvailableLevelMapRewardedAds() const {
    return areDiamondsOffered() && levelMapAdsLeft() > 0;
}

bool RewardedAdsManager::isAvailablePreDefeatRewardedAds() const {
    return areDiamondsOffered() && watched().rvPreDefeatCount < _rvAttemptsPreDefeat;
}

// With a limit of 5 and 2 watched, 3 are left; 7 watched, as after the limit was lowered, leave 0.
// The clamp needs a limit that isn't negative, which allowance ensures.
int RewardedAdsManager::levelMapAdsLeft() const {
    return _rvAttemptsLevelMap - std::clamp(watched().rvLevelMapCount, 0, _rvAttemptsLevelMap);
}

void RewardedAdsManager::refreshRVAttempts() {
    if (TimeUtils::isTheSameDays(TimeUtils::now(), watched().lastWatchRewardedAdDate1)) return;
    if (watched().rvLevelMapCount == 0 && watched().rvPreDefeatCount == 0) return;
    watched().rvLevelMapCount = watched().rvPreDefeatCount = 0;
    appData()->write();
}

void RewardedAdsManager::setExternalConfig() {
    const Value& config = RemoteConfigSlots::instance().REMOTE_CONFIG;
    // Without a configuration the limits stay as they are, which is 0 before the first one.
    if (config.isNone()) return;
    _rvAttemptsLevelMap =
        allowance(config["rvAttemptsLevelMap"], GamePlayConfig::DEFAULT_RV_ATTEMPTS_LEVEL_MAP);
    _rvAttemptsPreDefeat =
        allowance(config["rvAttemptsPreDefeat"], GamePlayConfig::DEFAULT_RV_ATTEMPTS_PRE_DEFEAT);
}

// ---- logs

void RewardedAdsManager::logAdsRewards(const Value& record) { CloudLog::logAdsRewards(record); }

void RewardedAdsManager::logNoAdsDialogShown() {
    // Adverts for the wheel are counted elsewhere, so they are added here.
    const int today =
        watched().rvPreDefeatCount + watched().rvLevelMapCount + EventFacts::get().wheelAdverts();
    CloudLog::logDialogsShowing(join(today), "RVAdsNotAvailable");
}

}  // namespace game

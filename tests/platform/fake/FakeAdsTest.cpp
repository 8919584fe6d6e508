#include <gmock/gmock.h>

#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;
using enum AdMoment;

constexpr AdKind PICTURE = AdKind::INTERSTITIAL, FILM = AdKind::REWARDED, BANNER = AdKind::BANNER;

using Events = std::vector<AdEvent>;

class FakeAdsTest : public testing::Test {
protected:
    FakeAdsTest() : device(makeFakePlatform(context)), ads(device.ads) {
        ads->happened.addListener(
            always([this](core::Object*, const AdEvent& event) { events.push_back(event); }));
        ads->start("key");
    }

    Events takeEvents(double milliseconds = 0) {
        device.time->advance(milliseconds);
        return std::exchange(events, {});
    }

    Events events;
    core::Context context;
    const FakePlatform device;
    FakeAds* ads;
};

TEST_F(FakeAdsTest, AVideoEndsAsThePlayerSays) {
    const std::pair<const char*, Events> ends[] = {
        {"Reward", {{FILM, REWARDED}, {FILM, CLOSED}}},
        {"Close", {{FILM, CLOSED}}},
        {"Fail", {{FILM, SHOW_FAILED}}},
    };
    for (const auto& [button, end] : ends) {
        context.enter([&] { ads->showRewarded(); });
        EXPECT_EQ(takeEvents(), (Events{{FILM, OPENED}}));
        EXPECT_FALSE(device.app->isInForeground()) << "it covers the game";
        device.prompt->answer(button);
        EXPECT_EQ(takeEvents(), end) << button;
        EXPECT_TRUE(device.app->isInForeground());
    }
}

TEST_F(FakeAdsTest, ARewardMayComeTooLate) {
    ads->isRewardLate = true;
    device.prompt->answers = {{"Test advert", "Reward"}};
    context.enter([&] { ads->showRewarded(); });
    EXPECT_EQ(takeEvents(100), (Events{{FILM, OPENED}, {FILM, CLOSED}, {FILM, REWARDED}}));
}

TEST_F(FakeAdsTest, AnInterstitialLoadsFirstAndShowsOnce) {
    context.enter([&] { ads->showInterstitial("gameover"); });
    EXPECT_EQ(takeEvents(), (Events{{PICTURE, SHOW_FAILED}}));

    ads->loadMilliseconds = 8000;
    ads->loadInterstitial();
    EXPECT_EQ(takeEvents(7000), Events());
    EXPECT_EQ(takeEvents(1000), (Events{{PICTURE, LOADED}}));
    EXPECT_TRUE(ads->isInterstitialLoaded());
    context.enter([&] { ads->showInterstitial("gameover"); });
    EXPECT_EQ(takeEvents(), (Events{{PICTURE, OPENED}}));
    device.prompt->answer("Close");
    EXPECT_EQ(takeEvents(), (Events{{PICTURE, SHOWN}, {PICTURE, CLOSED}}));
    EXPECT_FALSE(ads->isInterstitialLoaded());
}

TEST_F(FakeAdsTest, SometimesThereIsNone) {
    ads->hasInterstitials = ads->hasVideos = ads->hasBanners = false;
    EXPECT_FALSE(ads->isRewardedAvailable());
    ads->loadInterstitial();
    ads->loadBanner(false);
    EXPECT_EQ(takeEvents(1000), (Events{{PICTURE, LOAD_FAILED}, {BANNER, LOAD_FAILED}}));
    ads->showBanner();
    EXPECT_FALSE(ads->banner());
}

TEST_F(FakeAdsTest, ABannerIsLoadedShownHiddenAndDestroyed) {
    ads->loadBanner(true);
    EXPECT_EQ(takeEvents(1000), (Events{{BANNER, LOADED}}));
    EXPECT_FALSE(ads->banner()->isShown);
    ads->showBanner();
    EXPECT_TRUE(ads->banner()->isShown && ads->banner()->isAtTop);
    ads->hideBanner();
    EXPECT_FALSE(ads->banner()->isShown);
    ads->destroyBanner();
    EXPECT_FALSE(ads->banner());

    ads->loadBanner(true);
    ads->destroyBanner();
    EXPECT_EQ(takeEvents(1000), Events{}) << "One that was still loading never comes";
}

}  // namespace
}  // namespace platform

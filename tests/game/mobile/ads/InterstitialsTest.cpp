#include "game/mobile/RemoteSettings.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/ads/AdPacing.h"
#include "game/mobile/ads/Interstitials.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/hud/GameMenu.h"
#include "tests/game/mobile/AdvertsTest.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {
namespace {

TEST(AdPacingTest, SaysWhetherAnInterstitialIsDue) {
    constexpr double NOW = 1e12, HOUR = 3600, DAY = 24 * HOUR;
    struct Case {
        std::string entry;
        AdPacing::Verdict verdict;
        double sinceAdvert = 1000, sinceInstall = 30 * DAY, sinceVideo = 0;  // seconds
        bool isFirstLaunch = false;
    };
    const Case cases[] = {
        {R"("interval": 180)", AdPacing::DUE, 181},
        {R"("interval": 180)", AdPacing::WITHIN_INTERVAL, 180},
        {R"("interval": "soon")", AdPacing::WITHIN_INTERVAL, 179},
        {R"("interval": 180)", AdPacing::WITHIN_INTERVAL, -DAY},  // the clock was set back
        {R"("afterHours": 24)", AdPacing::TOO_NEW, 1000, 23 * HOUR},
        {R"("afterHours": 24)", AdPacing::DUE, 1000, 24 * HOUR},
        {R"("interval": 180)", AdPacing::DUE, 61, DAY, 3 * DAY},  // watches no videos
        {R"("interval": 180)", AdPacing::WITHIN_INTERVAL, 61, DAY, 2 * DAY},
        {R"("interval": 10)", AdPacing::WITHIN_INTERVAL, 59, DAY, 3 * DAY},
        {R"("strategy": 0)", AdPacing::NEVER_HERE},
        {R"("strategy": 2)", AdPacing::DUE},
        {R"("notonfirst": true)", AdPacing::DUE},
        {R"("notonfirst": true)", AdPacing::FIRST_LAUNCH, 1000, DAY, 0, true},
        {R"("notonfirst": true)", AdPacing::WITHIN_INTERVAL, 10, DAY, 0, true},
        {R"("networks": [])", AdPacing::NO_NETWORKS},
        {R"("networks": "is")", AdPacing::NO_NETWORKS},
    };
    RemoteSettings settings;
    settings.take(*parseJson(R"({"noRewDays": 2, "noRewInterval": 60})"));
    for (const Case& one : cases) {
        MobileData data;
        data.fsadstrategy = *parseJson(R"({"gameover": {"networks": [["is"]], )" + one.entry + "}}");
        data.firstlaunch = one.isFirstLaunch;
        data.firstlaunchtime = NOW - 1000 * one.sinceInstall;
        data.lastFullscreenAdTime = NOW - 1000 * one.sinceAdvert;
        data.lastRewardedTime = NOW - 1000 * one.sinceVideo;
        const AdPacing pacing{data, settings, NOW};
        EXPECT_EQ(pacing.verdict("gameover"), one.verdict) << "case " << &one - cases;
        EXPECT_EQ(pacing.verdict("dailybonus"), AdPacing::NO_LOCATION);
    }
}

class InterstitialsTest : public AdvertsTest {
protected:
    static void makeDue(std::string_view networks = R"([["is"]])") {
        allowAdverts(join(R"({"fsAds": {"gameover": {"interval": 180, "networks": )", networks, "}}}"));
        MobileData::instance().lastFullscreenAdTime.reset();
    }
    void ask() {
        app()->ads->showFullscreenAd("gameover",
                                     always([this](bool wasShown) { answers.push_back(wasShown); }));
    }
    void win(int level) {
        game.startLevel(smallLevel(level, "1:3", 1));
        takeThreeHats(game);
        waitUntil(game, [this] { return openDialog<CompleteDialog>() || isAdvertShown(); });
        game.wait(1);
    }

    std::vector<bool> answers;
};

PLAY_TEST(InterstitialsTest, FollowALevelFromTheTenthOnAndTheFirstLeadsToTheShop) {
    makeDue();
    win(9);
    EXPECT_FALSE(isAdvertShown());
    win(10);
    EXPECT_EQ(game.device.ads->placement, "gameover");
    EXPECT_FALSE(global<Display>()->isRunning());
    endAdvert(game, "Close");
    EXPECT_THAT(dialogs(), ElementsAre("CompleteDialog", "NoAdsDialog"));
    game->tap(getText("open_shop"));
    game.wait(2);
    EXPECT_THAT(dialogs(), ElementsAre("CompleteDialog", "DiamondsShopDialog"));
    win(15);
    EXPECT_FALSE(isAdvertShown()) << "It is too soon for the next";
    EXPECT_EQ(appData()->adsCount, 1);
}

PLAY_TEST(InterstitialsTest, OneThatFailsLeavesNothingLocked) {
    makeDue(R"([["other", "is", "is"]])");
    game.device.ads->hasInterstitials = false;
    ask();
    game->pressBack();
    game.wait(0.7);
    EXPECT_THAT(answers, IsEmpty()) << "The second try is under way";
    game.wait(0.5);
    game.device.ads->hasInterstitials = true;
    ask();
    endAdvert(game, "Fail");
    EXPECT_THAT(answers, ElementsAre(false, false));
    EXPECT_FALSE(MobileData::instance().lastFullscreenAdTime);
    EXPECT_THAT(dialogs(), IsEmpty());
    expectNothingLocked();
}

PLAY_TEST(InterstitialsTest, OneThatIsLateIsKeptForTheNextTime) {
    makeDue();
    game.device.ads->loadMilliseconds = 8000;
    ask();
    game.wait(7.1);
    EXPECT_THAT(answers, ElementsAre(false));
    expectNothingLocked();
    game.wait(5);
    EXPECT_FALSE(isAdvertShown());
    ask();
    endAdvert(game, "Close");
    EXPECT_THAT(answers, ElementsAre(false, true));
}

PLAY_TEST(InterstitialsTest, ATimeOutDoesNotWakeAGameThatIsAway) {
    makeDue();
    game.device.ads->loadMilliseconds = 60000;
    ask();
    game.device.app->enterBackground();
    game.wait(8);
    EXPECT_THAT(answers, ElementsAre(false));
    EXPECT_FALSE(global<Display>()->isRunning());
    game.device.app->enterForeground();
    expectNothingLocked();
}

PLAY_TEST(InterstitialsTest, ARequestWaitsForTheRemoteSettingsAndIsAnsweredWhateverTheySay) {
    makeDue();
    RemoteSettings::instance().isReady = false;
    ask();
    EXPECT_THAT(answers, IsEmpty());
    ask();
    EXPECT_THAT(answers, ElementsAre(false));
    configureMobile(R"({"fullscreenAds": 0})");
    EXPECT_THAT(answers, ElementsAre(false, false));
    expectNothingLocked();
}

PLAY_TEST(InterstitialsTest, APurchaseEndsThemAndTheBannerForGood) {
    makeDue();
    game.wait(1);
    EXPECT_TRUE(isBannerShown());
    app()->ads->disableAds();
    configureMobile(R"({"fullscreenAds": 1, "bannerAds": 1})");
    app()->ads->restoreBanner();
    game.goAway(1);
    ask();
    game.wait(1);
    EXPECT_THAT(answers, ElementsAre(false));
    EXPECT_FALSE(isBannerShown());
    EXPECT_EQ(app()->ads->adHeight(), 0);
}

PLAY_TEST(InterstitialsTest, ABannerThatIsSwitchedOffLeavesWithItsRoomAndOneSwitchedOnFindsItsRoomFree) {
    makeDue();
    game.startLevel(smallLevel(28, "1:900", 5));
    const auto panelY = [] { return dynamic_cast<GameMenu&>(*loc()->panels).bottomSprite->y(); };
    const double aboveBanner = panelY();
    ASSERT_TRUE(isBannerShown());
    configureMobile(R"({"bannerAds": 0})");
    game.wait(1);
    EXPECT_FALSE(isBannerShown());
    EXPECT_GT(panelY(), aboveBanner);
    configureMobile(R"({"bannerAds": 1})");
    EXPECT_EQ(panelY(), aboveBanner);
}

PLAY_TEST(InterstitialsTest, TheBannerHasItsRoomAndStaysAwayWhenItIsHiddenOnItsWay) {
    const auto pixels = [] { return app()->ads->adHeight() * global<Display>()->pixelsPerUnit(); };
    EXPECT_DOUBLE_EQ(pixels(), 150);
    game.device.device->change().dpi = 160;
    EXPECT_DOUBLE_EQ(pixels(), 90);
    configureMobile(R"({"bannerAds": 0})");
    EXPECT_EQ(pixels(), 0);
    configureMobile(R"({"bannerAds": 1})");

    allowAdverts();
    app()->ads->hideBanner();
    game.goAway(1);
    game.wait(1);
    EXPECT_FALSE(isBannerShown());
    RemoteSettings::instance().isReady = false;
    app()->ads->restoreBanner();
    game.wait(1);
    EXPECT_FALSE(isBannerShown());
    configureMobile("null");
    game.wait(1);
    EXPECT_TRUE(isBannerShown());
}

}  // namespace
}  // namespace game

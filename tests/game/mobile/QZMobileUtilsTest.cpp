#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/shop/offers/SaleOffer.h"
#include "tests/game/mobile/AdvertsTest.h"

namespace game {
namespace {

class QZMobileUtilsTest : public AdvertsTest {
protected:
    void letPass(double days) {
        game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(days));
    }
};

TEST_F(QZMobileUtilsTest, RemembersTheFirstLaunchAndTheLastTableOfAdverts) {
    const auto data = [this] { return game.play([] { return MobileData::instance(); }); };
    const double installed = data().firstlaunchtime;
    game.play([] { configureMobile(R"({"fsAds": {"gameover": {"interval": 7}}})"); });
    game.goAway(4 * 60);
    EXPECT_TRUE(data().firstlaunch);
    game.goAway(6 * 60);
    EXPECT_FALSE(data().firstlaunch);

    game.killAndLaunch();
    EXPECT_FALSE(data().firstlaunch);
    EXPECT_EQ(data().firstlaunchtime, installed);
    EXPECT_EQ(data().fsadstrategy["gameover"]["interval"], Value(7));

    game.play(QZMobileUtils::clearSavedData);
    EXPECT_FALSE(data().pptosAccepted || data().lastFullscreenAdTime || data().fsadstrategy.isRecord());
}

PLAY_TEST(QZMobileUtilsTest, TheScreenStaysAwakeOnlyForTheGame) {
    EXPECT_TRUE(game.device.device->isAwake);
    game.device.app->enterBackground();
    EXPECT_FALSE(game.device.device->isAwake);
    game.device.app->enterForeground();
    EXPECT_TRUE(game.device.device->isAwake);
}

PLAY_TEST(QZMobileUtilsTest, TheAdvertServiceHearsNothingBeforeItsStartAndAllAfterIt) {
    const platform::FakeAds& service = *game.device.ads;
    QZMobileUtils::appDeactivatedHandler();
    QZMobileUtils::validateAdsIntegration();
    EXPECT_FALSE(service.isPaused || service.isChecked || service.isMonitored || service.isRegistered);

    allowAdverts();
    EXPECT_TRUE(service.isMonitored && service.isRegistered);
    QZMobileUtils::appDeactivatedHandler();
    QZMobileUtils::validateAdsIntegration();
    EXPECT_TRUE(service.isPaused && service.isChecked);
    QZMobileUtils::appActivatedHandler();
    EXPECT_FALSE(service.isPaused);
}

TEST(AdvertisingIdTest, IsKeptUnlessThePlayerHasLimitedIt) {
    for (const bool isLimited : {false, true}) {
        TestGame game;
        game.device.device->isAdvertisingLimited = isLimited;
        game.start();
        EXPECT_EQ(game.play(QZMobileUtils::getAdvertisingID).has_value(), !isLimited);
    }
}

PLAY_TEST(QZMobileUtilsTest, KnowsWhenTheStoreIsReviewingThisVersion) {
    configureMobile(join(R"({"reviewVersion": )", Config::CONFIG().version, "}"));
    EXPECT_TRUE(QZMobileUtils::showHiddenIAPs());
    configureMobile("{}");
    EXPECT_FALSE(QZMobileUtils::showHiddenIAPs());
}

PLAY_TEST(QZMobileUtilsTest, NoRemoteSettingCanDoHarm) {
    game.device.prompt->answers = {
        {"Test advert", "Close"}, {"Important", "OK"}, {"AWESOME DEAL!", "No thanks"}};
    allowAdverts();
    const char* const shapes[] = {
        "@",
        R"({"gamedata": @, "fullscreenAds": @, "fsAds": @, "bannerAds": @, "promoGames": @, "promoIDs": @,
            "iapsale": @, "iappush": @, "maxRewInts": @, "noRewDays": @, "noRewInterval": @, "ppDate": @,
            "consentVersion": @, "rvAttemptsLevelMap": @, "rvAttemptsPreDefeat": @})",
        R"({"fullscreenAds": 1, "fsAds": {"gameover": @}, "iappush": [@]})",
        R"({"fsAds": {"gameover": {"networks": @}}, "iapsale": {"start": @, "end": @, "product": @}})",
        R"({"fsAds": {"gameover": {"networks": [@]}}, "iappush": [{"start": @, "duration": @, "repeat": @}]})",
        R"({"fsAds": {"gameover": {"networks": [[@, "is"]], "interval": @, "afterHours": @, "strategy": @}}})"};
    int asked = 0, answered = 0;
    for (const char* nonsense :
         {"null", "true", "0", "-1", "1e300", "-1e300", "\"\"", "\"x\"", "[]", "[[{}]]", "{}"}) {
        for (const char* shape : shapes) {
            SCOPED_TRACE(replaceAll(shape, "@", nonsense));
            configureMobile(replaceAll(shape, "@", nonsense));
            MobileData::instance().lastFullscreenAdTime.reset();
            app()->ads->showFullscreenAd("gameover", always([&] { ++answered; }));
            game.wait(1);
            SaleOffer::tryToShowIAPSaleDialog();
            app()->privacyManager->onFirstGateDestroyed();
            EXPECT_GE(app()->rewardedAdsManager->levelMapAdsLeft(), 0);
            EXPECT_EQ(answered, ++asked);
            expectNothingLocked();
        }
    }
}

PLAY_TEST(QZMobileUtilsTest, ASaleComesAgainAndAgainAfterTheFirstLaunch) {
    configureMobile(R"({"iappush": [{"start": 3, "duration": 1, "repeat": 7, "product": "pack"}]})");
    EXPECT_FALSE(SaleOffer::getIAPSaleData());
    letPass(10.5);
    EXPECT_NEAR(SaleOffer::getIAPSaleData().value().timeremaining, 720, 1);
    game.device.shop->setPayer(true);
    EXPECT_FALSE(SaleOffer::getIAPSaleData());
    game.device.shop->setPayer(false);
    letPass(1.5);
    EXPECT_FALSE(SaleOffer::getIAPSaleData());
    letPass(5.5);
    configureMobile("{}");
    EXPECT_FALSE(SaleOffer::getIAPSaleData());
}

PLAY_TEST(QZMobileUtilsTest, ASaleBetweenTwoDatesIsAnnouncedEveryThreeHours) {
    configureMobile(
        R"({"iapsale": {"start": "2023-12-01T00:00", "end": "2023-12-02T00:00", "product": "pack"}})");
    EXPECT_TRUE(SaleOffer::tryToShowIAPSaleDialog());
    game.wait(0.1);
    answer("No thanks");
    letPass(2.0 / 24);
    EXPECT_FALSE(SaleOffer::tryToShowIAPSaleDialog());
    letPass(1.1 / 24);
    EXPECT_TRUE(SaleOffer::tryToShowIAPSaleDialog());
    letPass(1);
    EXPECT_FALSE(SaleOffer::tryToShowIAPSaleDialog());
}

}  // namespace
}  // namespace game

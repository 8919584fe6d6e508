#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/mobile/MobileData.h"
#include "tests/game/mobile/AdPlayer.h"

namespace game {
namespace {

using testing::IsEmpty;

/// A new player, on a build that has adverts, with the configuration that players get, and a banner.
class PrivacyManagerTest : public testing::Test {
protected:
    PrivacyManagerTest() {
        game.hasAcceptedPolicy = false;
        game.useLiveConfiguration();
        std::string& settings = game.device.remoteValues->values["server"];
        Value withBanner = parseJson(settings).value();
        withBanner["config_android"]["bannerAds"] = 1;
        settings = toJson(withBanner);
    }

    void start(bool isAgain = false) {
        isAgain ? game.killAndLaunch() : game.launch();
        game.play([] { Config::CONFIG().adsProviderAppKey = "123456789"; });
        game.waitForFirstScreen();
        game.wait(3);
    }
    void agree() {
        game.acceptPolicy();
        game.wait(3);
    }
    bool haveAdvertsBegun() const { return game.device.ads->isRewardedAvailable(); }
    std::optional<bool> savedConsent() {
        return game.play([] { return MobileData::instance().eabTCF; });
    }
    platform::FakeBackend& server() const { return *game.device.backend; }

    TestGame game;
};

TEST_F(PrivacyManagerTest, NothingOfThePlayerLeavesTheDeviceBeforeTheNoticeIsAccepted) {
    game.play([this] { game.device.social->setAccount("1001"); });
    start();
    game.goAway(3 * 24 * 3600);  // a reminder comes due
    game.device.notifications->tap(900);
    game.wait(3);
    start(true);
    game.device.notifications->tapPush(R"({"rewardItem": "diamond", "rewardAmount": 5})");
    game.device.app->openLink("winterglow://event?decor");
    game.play([this] {
        game.device.notifications->registerPush();
        game.device.device->setReachable(false);
        game.device.device->setReachable(true);
        app()->privacyManager->prepareAds();
    });
    game.wait(60);

    for (const auto& call : server().requests)
        EXPECT_TRUE(call.is("GET config")) << call.method << ' ' << call.path;
    EXPECT_THAT(game.device.http->waiting(), IsEmpty());
    EXPECT_FALSE(haveAdvertsBegun() || game.device.ads->banner());
    EXPECT_FALSE(game.play([] { return app()->fbManager || appData()->isFacebookConnected; }));
    EXPECT_FALSE(game.device.prompt->question());
    for (const Value& sent : game.device.telemetry->sent)
        EXPECT_FALSE(sent.find("attributionCustomer") || sent.find("analyticsUser")) << toJson(sent);

    agree();
    EXPECT_EQ(server().rows("Player").size(), 1);
    EXPECT_GE(server().rows("DialogsShowing").size(), 2);  // the reminder was shown, and tapped
    EXPECT_TRUE(haveAdvertsBegun() && game.device.ads->banner());
}

TEST_F(PrivacyManagerTest, WhereConsentIsNeededItIsRefusedAndTheServerKnowsTheRegion) {
    start();
    agree();
    EXPECT_EQ(game.device.ads->consent, false);
    const auto asked = server().requestsLike("POST functions/isGDPR").size();

    start(true);
    EXPECT_EQ(game.device.ads->consent, false);
    EXPECT_EQ(server().rows("Player").at(0)["GDPR"], Value(true));
    EXPECT_EQ(server().requestsLike("POST functions/isGDPR").size(), asked);
}

TEST_F(PrivacyManagerTest, ElsewhereThereIsNoAnswer) {
    server().isGDPR = false;
    start();
    agree();
    EXPECT_TRUE(haveAdvertsBegun());
    EXPECT_FALSE(savedConsent() || game.device.ads->consent);
}

TEST_F(PrivacyManagerTest, ARegionThatIsNotToldIsAskedForAtTheNextStart) {
    server().isUnreachable = true;
    start();
    agree();
    EXPECT_TRUE(haveAdvertsBegun());
    EXPECT_FALSE(savedConsent());
    server().isUnreachable = false;
    start(true);
    EXPECT_EQ(savedConsent(), false);
}

TEST_F(PrivacyManagerTest, ANewerQuestionIsAnsweredAgainWhenThereIsANetwork) {
    start();
    agree();
    int failures = 0;
    game.play([&] {
        IPrivacyManager* privacy = app()->privacyManager;
        privacy->noInternetConnection.addListener(always([&] { ++failures; }));
        configureMobile(R"({"consentVersion": "9.0.0"})");
        game.device.device->setReachable(false);
        privacy->checkGDPR();
        EXPECT_TRUE(privacy->consentRequired());
        game.device.device->setReachable(true);
        privacy->checkGDPR();
        EXPECT_FALSE(privacy->consentRequired());
    });
    EXPECT_EQ(failures, 1);
}

}  // namespace
}  // namespace game

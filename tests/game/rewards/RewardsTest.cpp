/*
 * Drives a simulated game through grants, pushes, bonuses, adverts and a first login, then reads
 * what the player owns or which dialogs are open. Code that needs the running application is
 * handed to play, and waits let game time pass so that dialogs and saving get their turn. Stories
 * about saving kill the game and launch it again, so their last checks read stored data and not
 * memory. The avatar test at the end runs no game and calls the conversion directly.
 */
#include <climits>
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/events/seasonPass/SeasonPassAvatarDataProvider.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/map/LevelPack.h"
#include "game/mobile/ads/AdManager.h"
#include "game/rewards/BatchDialog.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/FreeGifts.h"
#include "game/rewards/GiftBoosterData.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class RewardsTest : public testing::Test {
protected:
    // Delivers straight after the tap, so callers can check the result without a wait of their
    // own.
    void tapPush(const char* payload) {
        game.device.notifications->tapPush(payload);
        game.device.time->deliver();
    }

    // Takes a pointer to a getter of AppData and calls it inside the game, so one helper serves
    // the different boosters.
    int count(int (AppData::*booster)() const) {
        return game.play([&] { return (appData()->*booster)(); });
    }

    TestGame game;
};

TEST_F(RewardsTest, AGrantIsLimitedSavedAndLogged) {
    game.start();
    // Drops what the start itself has sent, because ElementsAre below accepts no further event.
    game.device.telemetry->sent.clear();
    // The player already owns mittens, so adding INT_MAX has to stop at the limit instead of
    // wrapping to a negative number. Three gifts lead to two events.
    game.play([] { grant({{"mitten", INT_MAX}, {"house", 1}, {"candyIcon", 2}}, {.location = "test"}); });
    game.wait(0.1);
    EXPECT_THAT(game.device.telemetry->events("analytics"), ElementsAre("booster_earned", "currency_earned"));
    // Only 0.1 seconds have passed since the grant, so it must be stored by then to survive the
    // kill.
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_EQ(count(&AppData::mittenCount), INT_MAX);
}

TEST_F(RewardsTest, PushesBringBoosters) {
    game.start();
    game.play([] { app()->commonLoad->loadUI(); });
    game.wait(0.1);
    // The taps run in order on one game, and bombs is the running total, not the gain. The player
    // starts with 2: the text "3" makes 5, and a 2 behind a stray quote makes 7. The zero, the
    // absent fields, the house and the broken text leave it at 7.
    const struct {
        const char* payload;
        int bombs;
    } taps[] = {{R"({"rewardItem": "bomb", "rewardAmount": "3"})", 5},
                {R"({"rewardItem": "bomb", "rewardAmount": "\"2"})", 7},
                {R"({"rewardItem": "bomb", "rewardAmount": 0})", 7},
                {R"({"rewardItem": "bomb"})", 7},
                {R"({"rewardItem": "house", "rewardAmount": 1})", 7},
                {R"({"rewardAmount": 1})", 7},
                {"no JSON", 7},
                // What is owned can't turn into a debt.
                {R"({"rewardItem": "bomb", "rewardAmount": 1e12})", 2147483647}};
    for (const auto& [payload, bombs] : taps) {
        tapPush(payload);
        EXPECT_EQ(count(&AppData::bomb1Count), bombs) << payload;
    }
    // Three of the eight taps changed the count, and just those opened a dialog.
    EXPECT_THAT(game.dialogs(), ElementsAre("BatchDialog", "BatchDialog", "BatchDialog"));
    EXPECT_THAT(game->tree(), testing::AllOf(testing::HasSubstr("(bomb1)"), testing::HasSubstr("\"3\"")));
}

TEST_F(RewardsTest, APushWaitsUntilItCanBeReceived) {
    game.hasAcceptedPolicy = false;
    game.launch();
    tapPush(R"({"rewardItem": "mitten", "rewardAmount": 1})");
    game.waitForFirstScreen();
    game.wait(5);
    // Two is what a new player owns, so the push has not been paid out although the first screen
    // has been up for five seconds.
    EXPECT_EQ(count(&AppData::mittenCount), 2);
    game.acceptPolicy();
    game.wait(1.1);
    EXPECT_EQ(count(&AppData::mittenCount), 3);

    game.play([&] { game.device.app->enterBackground(); });
    // A tap in the background is kept. No wait stands between the return and the last check, so
    // the gift has to come with the return itself.
    tapPush(R"({"rewardItem": "mitten", "rewardAmount": 1})");
    EXPECT_EQ(count(&AppData::mittenCount), 3);
    game.play([&] { game.device.app->enterForeground(); });
    EXPECT_EQ(count(&AppData::mittenCount), 4);
}

TEST_F(RewardsTest, APushIsNotForgottenWhenTheGameEndsBeforeItHasLoaded) {
    game.hasAcceptedPolicy = false;
    game.launch();
    tapPush(R"({"rewardItem": "mitten", "rewardAmount": 1})");
    game.wait(1);
    game.hasAcceptedPolicy = true;
    // The first start must pay out the push kept from the killed session, 2 + 1 = 3. The second
    // start must not pay it again.
    for (int start = 0; start < 2; ++start) {
        game.killAndLaunch();
        game.waitForFirstScreen();
        game.wait(5);
        EXPECT_EQ(count(&AppData::mittenCount), 3);
    }
}

TEST_F(RewardsTest, BonusesWithoutAScreenShowOnTheNext) {
    game.launch();
    game.wait(0.1);
    // Runs before the first screen is there. Three gifts make two dialogs, since an amount of zero
    // gets none.
    game.play([] { rewardUserWithBonus({{"bomb1", 1}, {"bomb2", 0}, {"mitten", 2}}); });
    game.waitForFirstScreen();
    EXPECT_THAT(game.dialogs(), ElementsAre("BatchDialog", "BatchDialog"));
}

TEST_F(RewardsTest, ABonusBetweenTwoScreensShowsOnTheOneThatComes) {
    game.start();
    game.play([] { app()->commonLoad->loadUI(); });
    game.wait(3);
    game.play([] {
        app()->changeScreen(make<LevelPack>(LevelPackInitData()), false);
        // Proves that the gap between the screens exists at this moment; otherwise the bonus would
        // simply open on a current screen and the test would show nothing.
        ASSERT_FALSE(app()->screenManager->currentScreen);
        rewardUserWithBonus({{"bomb1", 1}});
    });
    game.wait(3);
    EXPECT_THAT(game.dialogs(), ElementsAre("BatchDialog"));
}

TEST_F(RewardsTest, OffersAGameWithoutAdvertsNowAndThen) {
    game.start();
    std::vector<int> offers;
    for (int advert = 1; advert <= 101; ++advert) {
        const size_t before = game.dialogs().size();
        game.play([] { app()->ads->tryToDisplayNoAdsDialog(); });
        // A longer list of dialogs means that this attempt made an offer. The result is the first
        // attempt and then each fiftieth after it.
        if (game.dialogs().size() > before) offers.push_back(advert);
    }
    EXPECT_THAT(offers, ElementsAre(1, 51, 101));
}

TEST_F(RewardsTest, PayersSeeNoAdverts) {
    game.start();
    game.play([] {
        EXPECT_TRUE(app()->ads->isBannerShown);
        // Checked before the change, so that the opposite value after the relaunch can only come
        // from what was written.
        EXPECT_FALSE(Config::CONFIG().paid);
        app()->ads->disableAds();
        appData()->write();
    });
    game.wait(0.1);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([] {
        EXPECT_TRUE(Config::CONFIG().paid);
        EXPECT_FALSE(app()->ads->isBannerShown);
    });
}

TEST_F(RewardsTest, TheFirstLoginIsRewarded) {
    game.start();
    game.play([] {
        AppData* data = appData();
        const int before = data->diamondCount;
        rewardUserForFacebook();
        EXPECT_EQ(data->diamondCount, before + 18);
        EXPECT_TRUE(data->wasFBConnected);
    });
}

TEST(IAvatarDataProviderTest, OnlyAnAvatarGetsTheDataOfItsEvent) {
    const Context context;
    const auto event = make<SeasonPassAvatarDataProvider>();
    // Both conditions are needed: an avatar without an event and a bomb with one get no avatar
    // data.
    EXPECT_TRUE(convertToGiftBoosterData({"avatar", 1}, event).avatarData);
    EXPECT_FALSE(convertToGiftBoosterData({"avatar", 1}).avatarData);
    EXPECT_FALSE(convertToGiftBoosterData({"bomb1", 1}, event).avatarData);
}

}  // namespace
}  // namespace game

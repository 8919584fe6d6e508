#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/game/shop/Shopper.h"

namespace game {
namespace {

/// He stands on so many steps, and has taken the free prizes of some.
void startWithGoldenPass(TestGame& game, int steps, int taken) {
    cloud::startAndSync(game);
    game.playThrough([&] {
        haveSeason(game);
        climb(steps, taken);
        passProgress().paidPrizesUnlocked = true;
        seasonPass()->save();
    });
}

TEST(SeasonPassDevicesTest, TwoDevicesAgree) {
    using namespace cloud;
    TestGame phone;
    startAndSync(phone);
    phone.playThrough([&] {
        haveSeason(phone);
        climb(5, 2);
    });
    TestGame tablet{phone.device.backend};
    joinOnSecondDevice(phone, tablet, "anna");
    tablet.playThrough([&] { seeSeason(tablet); });
    phone.play([] { PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey"); });
    answerStore(phone, "Buy");
    loseAnswersTo(phone, "PUT");
    phone.play([] { takeCoins(7); });
    sync(phone);
    mendServer(phone);
    for (int time = 0; time < 2; ++time)
        for (TestGame* game : {&phone, &tablet}) sync(*game);
    const auto agreed = [](TestGame& game) {
        return game.play([] {
            return std::tuple(passProgress().iteration, passProgress().paidPrizesUnlocked,
                              seasonPass()->seasons().coins);
        });
    };
    EXPECT_EQ(agreed(phone), agreed(tablet));
    EXPECT_TRUE(std::get<1>(agreed(tablet)));
}

/// Coins were won just before, and the record hasn't heard of them.
TEST(SeasonPassDevicesTest, WhatWasPaidForOutlivesAReinstallAlsoWithCoinsOnTheirWay) {
    using namespace cloud;
    TestGame game;
    startAndSync(game);
    game.playThrough([&] {
        haveSeason(game);
        climb(5, 2);
    });
    sync(game);
    game.play([] { takeCoins(3); });
    game.wait(0.2);
    game.play([] { PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey"); });
    answerStore(game, "Buy", 5);
    game.reinstallAndLaunch();
    waitUntilSynced(game);
    EXPECT_TRUE(game.play([] { return passProgress().paidPrizesUnlocked; }));
}

/// As with diamonds and adverts: the one who has logged out can't be the one who pays.
TEST(SeasonPassDevicesTest, BoughtBetweenTwoPeopleItIsThereForTheNext) {
    using namespace cloud;
    TestGame game;
    startAndSync(game);
    joinAccount(game, "anna");
    game.playThrough([&] {
        haveSeason(game);
        climb(5, 2);
    });
    sync(game);
    game.play([] {
        app()->cloudManager->disconnectFb();
        appData()->isFacebookConnected = false;
        appData()->facebookUserId.clear();
    });
    game.wait(UNTIL_QUIET);
    game.play([] { PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey"); });
    answerStore(game, "Buy", 5);
    joinAccount(game, "ben");
    EXPECT_EQ(game.play([] { return passProgress().completedSegments.size(); }), 0);
    EXPECT_TRUE(game.play([] { return passProgress().paidPrizesUnlocked; }));
    sync(game);
    EXPECT_TRUE(playerOnServer(game)["seasonPass"]["pur"].flag());
}

/// As at the farewell. Gives the diamonds.
int settleLast(TestGame& game) {
    return game.play([] {
        const int before = appData()->diamondCount;
        for (Season* last : seasonPass()->seasons().due()) {
            settle(*last);
            last->progress.timerCompletedShown = true;
        }
        seasonPass()->seasons().tidy();
        seasonPass()->save();
        return appData()->diamondCount - before;
    });
}

/// The old one may have begun the next season, but not shown the farewell.
TEST(SeasonPassDevicesTest, WhoChangesHisPhoneBetweenTwoSeasonsIsPaidOnce) {
    using namespace cloud;
    for (const bool isNextBegun : {false, true}) {
        SCOPED_TRACE(isNextBegun);
        TestGame phone;
        startWithGoldenPass(phone, 20, 10);
        joinAccount(phone, "anna");
        sync(phone);
        const double later = phone.device.time->now() + TimeUtils::daystoMs(SEASON);
        const auto comeBack = [&] {
            phone.device.time->setNow(later);
            phone.goAway(1);
            sync(phone);
            phone.playThrough([&] { seeSeason(phone); });
            sync(phone);
        };
        if (isNextBegun) comeBack();
        TestGame next{phone.device.backend};
        next.device.time->setNow(later);
        startAndSync(next);
        next.playThrough([&] { seeSeason(next); });
        joinAccount(next, "anna");
        sync(next);
        EXPECT_GT(settleLast(next), 20);
        sync(next);
        comeBack();
        EXPECT_EQ(settleLast(phone), 0);
    }
}

/// It would hit everybody who plays in that hour, also on a new phone.
TEST(SeasonPassDevicesTest, AnHourOfAWrongClockOnTheServerTakesNoSeason) {
    using namespace cloud;
    for (const double days : {0., -30., 30., 400.})
        for (const bool isPhoneNew : {false, true}) {
            SCOPED_TRACE(join(days, " ", isPhoneNew));
            TestGame game;
            startAndSync(game);
            game.playThrough([&] {
                haveSeason(game);
                climb(30, 2);
                passProgress().paidPrizesUnlocked = true;
                season().addPoints(70);
                claimPrize(season(), {30, false}, usableGifts(season(), {30, false}));
            });
            sync(game);
            const int iteration = game.play([] { return passProgress().iteration; });
            const auto playUnderClock = [&](double daysAhead) {
                game.device.backend->clockAheadMilliseconds = daysAhead * TimeUtils::DAY;
                game.device.remoteValues->values.clear();  // it comes late
                isPhoneNew ? game.reinstallAndLaunch() : game.killAndLaunch();
                waitUntilSynced(game);
                game.playThrough([&] { seeSeason(game); });
                sync(game);
            };
            playUnderClock(days);
            EXPECT_EQ(game.play([] { return passProgress().iteration; }) == iteration, days == 0);
            EXPECT_EQ(settleLast(game) > 0, days > 0) << "what he has reached by then";
            sync(game);
            playUnderClock(0);
            game.play([&] {
                EXPECT_EQ(passProgress().iteration, iteration);
                EXPECT_EQ(season().lastCompletedSegment(), 30);
                EXPECT_TRUE(passProgress().paidPrizesUnlocked);
                EXPECT_TRUE(app()->avatarsManager->avatarOpened(AvatarType::SEASON_PASS));
                EXPECT_EQ(season().owedPrizes().empty(), days > 0) << "each prize comes once";
                EXPECT_EQ(season().diamondsInBank(), days > 0 ? 0 : 7);
                EXPECT_TRUE(season().hasBank() && isIconDue(season(), false));
            });
        }
}

/// The other device hears of it only afterwards.
TEST(SeasonPassDevicesTest, AfterAWrongClockNoSeasonIsPaidTwice) {
    using namespace cloud;
    TestGame phone;
    startWithGoldenPass(phone, 8, 2);
    const double today = phone.device.time->now();
    TestGame tablet{phone.device.backend};
    joinOnSecondDevice(phone, tablet, "anna");
    tablet.playThrough([&] { seeSeason(tablet); });
    sync(tablet);
    ASSERT_EQ(tablet.play([] { return season().lastCompletedSegment(); }), 8);
    const auto playInNextSeason = [&](TestGame& game, double daysAhead) {
        game.device.backend->clockAheadMilliseconds = daysAhead * TimeUtils::DAY;
        game.device.time->setNow(today + TimeUtils::daystoMs(SEASON));
        game.killAndLaunch();
        waitUntilSynced(game);
        game.playThrough([&] { seeSeason(game); });
        sync(game);
        const int paid = settleLast(game);
        game.play([] { climb(2); });
        sync(game);
        return paid;
    };
    EXPECT_GT(playInNextSeason(phone, 0), 0);
    playInNextSeason(phone, 400);
    EXPECT_EQ(playInNextSeason(tablet, 0), 0);
}

}  // namespace
}  // namespace game

/*
 * Plays a session with the phone's clock a year ahead and the server out of reach, then starts
 * again on the true day or soon after, and checks that dates saved in between neither lock things
 * for a year nor give them twice. The fixture first syncs a player who has done level 60. The last
 * test turns the case round: there the phone is two years behind and the server knows the right
 * time.
 */
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/CollectiblesManager.h"
#include "game/map/dialogs/MapRules.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/reminders/PushNotificationsDialog.h"
#include "game/shop/offers/Offers.h"
#include "tests/game/cloud/CloudPlayer.h"

/// One session under a clock that is a year off; then all is right again, or the server knows better.
namespace game::cloud {
namespace {

class FutureDatesTest : public testing::Test {
protected:
    FutureDatesTest() {
        startAndSync(game);
        game.play([] {
            appData()->setMaxDoneLevel(60);
            appData()->write();
        });
        sync(game);
    }

    void startOn(double day) {
        // Days are counted from the fixture's own beginning and not from the present clock, so
        // startOn(0) after a year ahead goes back 365 days.
        game.device.time->setNow(_today + day * TimeUtils::DAY);
        game.killAndLaunch();
        waitUntilSynced(game);
    }
    void doInAYear(const std::function<void()>& act) {
        // The server goes before the start, so the whole session runs without it. It is mended
        // only after the action has had a second to work.
        game.device.backend->isUnreachable = true;
        startOn(365);
        game.play(act);
        game.wait(1);
        mendServer(game);
    }

    TestGame game;

private:
    // Must stay below game, whose clock it reads, because members are initialised in the order of
    // their declaration.
    const double _today = game.device.time->now();
};

bool areCandiesLaid() {
    // With the list emptied first, the answer tells whether candies are laid now, not whether some
    // were left from before.
    appData()->collectiblesLevels.clear();
    CollectiblesManager::tryToInitCollectibles();
    return !appData()->collectiblesLevels.empty();
}

TEST_F(FutureDatesTest, WhatComesByItselfComesAgainADayLater) {
    doInAYear([] {
        EXPECT_TRUE(takeOfferTurn(0));
        EXPECT_TRUE(areCandiesLaid());
        MobileData::instance().lastFullscreenAdTime = TimeUtils::now().milliseconds;
        MobileData::instance().save();
        appData()->write();
    });
    startOn(0);
    game.play([] {
        // The turn was taken under the date of next year, yet on the true day it counts as taken
        // today, and 1.1 days later it is free again.
        EXPECT_FALSE(takeOfferTurn(0));
        EXPECT_FALSE(areCandiesLaid());
    });
    startOn(1.1);
    game.play([] {
        EXPECT_TRUE(takeOfferTurn(0));
        EXPECT_TRUE(areCandiesLaid());
        EXPECT_LT(MobileData::instance().lastFullscreenAdTime, TimeUtils::now().milliseconds);
    });
}

TEST_F(FutureDatesTest, TheQuestionAboutRemindersKeepsItsFiveDays) {
    const auto isDue = [this] { return game.play([] { return MapRules::isPushPromptDue({}); }); };
    doInAYear([] { showDialog<PushNotificationsDialog>(app()); });
    // The question was asked on day 365, but its five days run from the true day: 4.9 is too early
    // and 5.1 is enough.
    for (const double day : {0., 4.9}) {
        startOn(day);
        EXPECT_FALSE(isDue()) << day;
    }
    startOn(5.1);
    EXPECT_TRUE(isDue());
}

TEST_F(FutureDatesTest, AWishToBeForgottenStands) {
    doInAYear([] { AccountDeletionManager::getInstance()->sendDeletionRequest(); });
    startOn(0);
    startOn(1);
    EXPECT_TRUE(game.play([] { return AccountDeletionManager::getInstance()->restartDialogAvailable(); }));
}

/// There is a gift for whoever was away.
TEST_F(FutureDatesTest, NobodyIsWelcomedBackToANewPhoneWhoseClockIsBehind) {
    const double YEARS = TimeUtils::daystoMs(730);
    game.device.time->setNow(game.device.time->now() - YEARS);
    // The phone drops 730 days and the server is put ahead by as much, so the server's time stays
    // where it was.
    game.device.backend->clockAheadMilliseconds = YEARS;
    game.reinstallAndLaunch();
    waitUntilSynced(game);
    sync(game);
    game.play([] { EXPECT_LT(serverTime() - appData()->prevPlayDate, core::days(1)); });
    // A date that is right after the first sync could still be overwritten from the phone's clock
    // at a later start, hence two more.
    for (int start = 0; start < 2; ++start) {
        game.killAndLaunch();
        waitUntilSynced(game);
    }
    game.play([] {
        EXPECT_LT(serverTime() - appData()->prevPlayDate, core::days(1));
        EXPECT_LE(appData()->prevPlayDate, serverTime());
    });
}

}  // namespace
}  // namespace game::cloud

/*
 * Plays a running game over the end of a season and into the next, and checks which dialogs open,
 * what is paid and what outlives a restart or a wrong clock. The tests set the stage with
 * haveSeason and climb, move the time of the device or of the backend, then show the map and wait
 * for the farewell or the welcome. They share the game's own state and change progress, ladder and
 * avatar directly, so the order of these changes and of the turn of the clock matters. Later tests
 * merge in the record of another device.
 */
#include <gmock/gmock.h>

#include "game/events/seasonPass/around/SeasonPassOnMap.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/events/seasonPass/season/SeasonPassRemoteDataResolver.h"
#include "game/kit/tools/Clocks.h"
#include "game/map/dialogs/MapDialogs.h"
#include "game/menu/StoryScreen.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/game/shop/Shopper.h"

/// From one season to the next, and from one start of the program to the next.
namespace game {
namespace {

/// Two golden steps are worth so much.
constexpr int DIAMONDS = 30;

// Gives the steps prizes that can be counted: 15 diamonds on the golden side, a mitten on the free
// one. The table belongs to the running season, so a test that plays several seasons calls this in
// each. The golden pass is open afterwards, and whoever wants to buy it has to lock it first.
void payInDiamonds() {
    for (auto& step : season().table.segments) {
        step.paidGiftType = step.freeGiftType = "simple";
        step.paidGiftsData = {{"diamonds", DIAMONDS / 2}};
        step.freeGiftsData = {{"mitten", 1}};
    }
    passProgress().paidPrizesUnlocked = true;
    seasonPass()->seasons().isLadderNew = true;
    seasonPass()->save();
}

// Called before the season turns, so that the look is there when the next welcome is due. The look
// has to be known, because what find returns is dereferenced.
void haveNextArt(TestGame& game) {
    SeasonPassResourceManager::getInstance()->bundleOf(*PassLook::find("chinese"))->fetch();
    game.wait(2);
}

MAP_TEST(SeasonPassTurnTest, TheNextSeasonComesToWhoIsOnTheMap) {
    haveSeason(game);
    AvatarsManager::addAvatarReward({AvatarType::SEASON_PASS});
    appData()->selectedAvatarId = AvatarType::SEASON_PASS;
    passProgress().welcomeShown = true;
    // With these flags set the map has no reason to open the ladder or a farewell.
    passProgress().mainShownAfterSegmentWin = passProgress().timerCompletedShown = true;
    game.show<LevelPack>();
    game.wait(1);
    EXPECT_NE(game->tree().find("icon_season_pass_s1"), std::string::npos);
    // Without a welcome coins are held back instead of counting on the ladder. The three taken
    // here outlive the turn and land on the next ladder, where they are too few for step 1.
    passProgress().welcomeShown = false;
    takeCoins(3);
    haveNextArt(game);
    passTime(game, SEASON);
    waitPastOthers<SeasonPassWelcomeDialog>(game);
    EXPECT_EQ(game->tree().find("icon_season_pass_s1"), std::string::npos) << "the face was lent";
    EXPECT_EQ(passProgress().collectedPoints, 3) << "he has brought them";
    EXPECT_EQ(season().lastCompletedSegment(), 0);
    game->tap("next");
    waitForDialog<SeasonPassMainDialog>(game);
    openDialog<SeasonPassMainDialog>()->forceClose();
    game.wait(2);
    EXPECT_THAT(seenOfPass(EventMap::get().icon("seasonPass")), testing::HasSubstr("[season_pass_icon_"))
        << "he stays on the map";
}

// Clears the openers of the other rows in the shared list, so that no other dialog takes the place
// the season's dialogs wait for. A test that restarts the game calls it again afterwards.
void letNobodyElseOpen() {
    for (MapDialog& row : MapDialogs::all())
        if (row.name != "seasonPass") row.tryToShow = {};
}

// The end is read from the running config, so the season has to be there already. Zero days are
// passed so that the game takes up the new time before the map is shown. With 9 seconds left, a
// wait of 10 crosses the end while the player stays on the map.
void comeInLastSeconds(TestGame& game, double seconds) {
    game.device.time->setNow(seasonPass()->config().endDate.milliseconds - 1000 * seconds);
    passTime(game, 0);
    letNobodyElseOpen();
    game.show<LevelPack>();
}

MAP_TEST(SeasonPassTurnTest, TheFarewellComesToWhoIsOnTheMap) {
    haveSeason(game);
    climb(1, 2);
    comeInLastSeconds(game, 9);
    appData()->selectedAvatarId = AvatarType::COLLECTION_CLAIMED;
    // These 2 seconds and the 10 that follow are more than the 9 that are left, so the season ends
    // while he looks on.
    haveNextArt(game);
    game.wait(10);
    EXPECT_TRUE(openDialog<SeasonPassTimerCompletedDialog>());
    EXPECT_EQ(appData()->selectedAvatarId, AvatarType::COLLECTION_CLAIMED) << "that wasn't lent";
    game->tap("ok");
    waitForDialog<SeasonPassWelcomeDialog>(game);
}

MAP_TEST(SeasonPassTurnTest, WhoTakesHisPrizesAsTheSeasonEndsSeesThemAll) {
    haveSeason(game);
    climb(10, 1);
    comeInLastSeconds(game, 9);
    SeasonPassMainDialog::open();
    waitForDialog<SeasonPassMainDialog>(game);
    game.wait(1);
    // Claimed just before the end, the prizes are still on show when the season is over. The
    // farewell has to wait until he taps them away, and the ladder mustn't come back with it.
    game->tap("claim all");
    game.wait(10);
    EXPECT_TRUE(seasonPass()->isOver());
    EXPECT_TRUE(game->sees(getText("season_reward_descr")));
    game->tap(screenMiddle());
    waitForDialog<SeasonPassTimerCompletedDialog>(game);
    EXPECT_FALSE(openDialog<SeasonPassMainDialog>());
}

// Leaves the store's question unanswered a few seconds before the end. Two steps are reached, so
// the pass is worth 2 * 15 = 30 diamonds if it is bought. The caller has to cross the end and then
// answer the store or end the program.
void askForPassAsTheSeasonEnds(TestGame& game) {
    haveSeason(game);
    payInDiamonds();
    // payInDiamonds has opened the golden side, which would leave nothing to buy.
    passProgress().paidPrizesUnlocked = false;
    climb(1, 2);
    comeInLastSeconds(game, 9);
    SeasonPassMainDialog::open();
    waitForDialog<SeasonPassMainDialog>(game);
    game.wait(1);
    game->tap("buy pass");
    waitForDialog<SeasonPassSimplePurchaseDialog>(game);
    game->tap("buy");
}

/// The store's window is still open when the ladder and its offer have gone. On a phone it sends the game
/// away, and the next season has begun when that comes back.
TEST(SeasonPassTurnTest, TheFarewellWaitsForTheStoreAndBringsWhatIsBought) {
    for (const auto& [answer, given, isAway] : {std::tuple{"Buy", DIAMONDS, false},
                                                {"Buy", DIAMONDS, true},
                                                {"Cancel", 0, true},
                                                {"Fail", 0, false}}) {
        SCOPED_TRACE(answer);
        TestGame game;
        game.start();
        game.playThrough([&] {
            askForPassAsTheSeasonEnds(game);
            game.wait(10);
            // The ladder and its offer have closed with the season, but the farewell holds back
            // while the purchase is open. Held now, it would leave out the golden prizes.
            EXPECT_TRUE(game.dialogs().empty());
            const int diamonds = appData()->diamondCount;
            if (isAway) game.goAway(1);
            game.wait(1);
            answerStore(game, answer);
            waitPastOthers<SeasonPassTimerCompletedDialog>(game);
            // Bought, the pass adds 15 + 15 = 30. Cancelled or failed, the free side pays its
            // mittens and the count of diamonds stays.
            EXPECT_EQ(appData()->diamondCount, diamonds + given);
        });
    }
}

/// Later on the first visit he has thought better of something else.
MAP_TEST(SeasonPassTurnTest, OnALaterVisitTheFarewellNeedsRoomAgain) {
    askForPassAsTheSeasonEnds(game);
    game.wait(10);
    answerStore(game, "Fail");
    waitPastOthers<SeasonPassTimerCompletedDialog>(game);
    game->tap("ok");
    // A purchase of something else is cancelled after the first farewell is done. That mustn't let
    // a later farewell through: the next season ends while the story screen is up, and its steps
    // are still to be paid.
    global<platform::Shop>()->cancelled.dispatch("diamonds");
    game.show<StoryScreen>();
    haveSeason(game);
    climb(1, 2);
    passTime(game, SEASON);
    EXPECT_TRUE(SeasonPassOnMap::isPrizeDue());
    EXPECT_EQ(SeasonPassOnMap::pages(), 2);
}

/// He has ended the program in front of the store's window.
TEST(SeasonPassTurnTest, TheFarewellWaitsForNoAnswerThatNeverComes) {
    TestGame game;
    game.start();
    // The store gets no answer in this test. After the restart a whole day passes, far more than
    // the seconds that were left, and the farewell has to open although the purchase was not
    // settled.
    game.playThrough([&] { askForPassAsTheSeasonEnds(game); });
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.playThrough([&] {
        passTime(game, 1);
        letNobodyElseOpen();
        game.show<LevelPack>();
        waitForDialog<SeasonPassTimerCompletedDialog>(game);
    });
}

MAP_TEST(SeasonPassTurnTest, AfterTheFarewellTheNextWelcomeComesAtOnce) {
    haveSeason(game);
    // With an avatar as the free prize the farewell has one to give. It belongs to a season that
    // is already over, so it isn't opened.
    for (auto& step : season().table.segments) step.freeGiftsData = {{"avatar", 1}};
    season().table.segments[1].freeGiftType = "simple";
    climb(1, 1);
    seasonPass()->seasons().isLadderNew = true;
    seasonPass()->save();
    haveNextArt(game);
    passTime(game, SEASON);
    game.show<LevelPack>();
    waitForDialog<SeasonPassTimerCompletedDialog>(game);
    EXPECT_FALSE(app()->avatarsManager->avatarOpened(AvatarType::SEASON_PASS)) << "it would go at once";
    game->tap("ok");
    waitForDialog<SeasonPassWelcomeDialog>(game);
}

MAP_TEST(SeasonPassTurnTest, TheCounterOfDiamondsWaitsForTheSafeOnly) {
    haveSeason(game);
    payInDiamonds();
    climb(30, 31);
    // Of the golden prizes those of steps 0 and 1 stay open, which makes 2 * 15 = 30 diamonds. The
    // bank then gets coins for 20 more.
    for (int step = 2; step <= 30; ++step) season().collect({step, false});
    passProgress().bonusBankPoints = 20 * season().bank.exchangeRate;
    const int before = appData()->diamondCount;
    const auto shown = [] { return DiamondsManager::getInstance()->getDiamondsCountString(); };
    passTime(game, SEASON);
    game.show<LevelPack>();
    waitForDialog<SeasonPassTimerCompletedDialog>(game);
    game->tap("ok");
    waitForDialog<SeasonPassBonusBankRewardDialog>(game);
    // The counter keeps the old number while the bank waits to be opened, and shows 30 + 20 = 50
    // more once its dialog has closed. The free prizes, which come afterwards, mustn't hold it up.
    EXPECT_EQ(shown(), join(before));
    game->tap("open the bank");
    game->waitFor(getText("tap_to_continue"));
    game->tap(screenMiddle());
    waitUntil(game, [] { return !openDialog<SeasonPassBonusBankRewardDialog>(); });
    EXPECT_EQ(shown(), join(before + DIAMONDS + 20)) << "though the other prizes are still to be shown";
    game.wait(1);
    EXPECT_TRUE(game->sees(getText("season_ended_reward_descr")));
}

MAP_TEST(SeasonPassTurnTest, WhoMissesTwoEndsIsPaidForBoth) {
    haveSeason(game);
    const int diamonds = appData()->diamondCount;
    // Both ends pass without the map being shown, so two debts pile up. The third season gets no
    // diamond prizes, so its own end leaves the sum at 2 * 30 = 60.
    for (int season = 0; season < 2; ++season) {
        payInDiamonds();
        climb(1, 2);
        passTime(game, SEASON);
    }
    climb(1);
    passTime(game, SEASON);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_EQ(appData()->diamondCount, diamonds + 2 * DIAMONDS);
}

MAP_TEST(SeasonPassTurnTest, AnHourOfAWrongClockTakesNoAvatar) {
    haveSeason(game);
    climb(30);
    passProgress().paidPrizesUnlocked = true;
    claimAllPrizes(season(), ClaimedBy::PLAYER);
    // The clock jumps a season ahead and then the same way back. The avatar is closed while the
    // season seems over and has to be open again once the clock is right.
    for (const int days : {SEASON, -SEASON}) {
        passTime(game, days);
        EXPECT_EQ(app()->avatarsManager->avatarOpened(AvatarType::SEASON_PASS), days < 0);
    }
}

/// It may know the time, and this one not yet.
MAP_TEST(SeasonPassTurnTest, ADeviceWithAWrongClockLeadsNoOtherAstray) {
    haveSeason(game);
    const int iteration = passProgress().iteration;
    // Leaving the game makes the server's time unknown again. The assertion makes sure of it,
    // since with a known time the test would say nothing about this case.
    app()->onDeActivatedEvent.dispatch();
    ASSERT_FALSE(isServerTimeKnown());
    Value known, update;
    // Merging with an empty record writes this device's own state into it, which gives a
    // well-formed record to alter.
    SeasonPassRemoteDataResolver::merge({}, known);
    known["seasonPass"]["it"] = iteration + 10;
    SeasonPassRemoteDataResolver::merge(known, update);
    EXPECT_EQ(passProgress().iteration, iteration);
}

/// It is that of the season before, which another device has played.
MAP_TEST(SeasonPassTurnTest, ABrokenLadderKeepsNoGoldenPassFromTheOtherDevices) {
    haveSeason(game);
    Value known, update;
    SeasonPassRemoteDataResolver::merge({}, known);
    Value last = known["seasonPass"];
    last["it"] = passProgress().iteration - 1;
    last["ty"] = "chinese";
    last["st"] = Value::List{0, 1};
    known["seasonPass"]["ot"] = Value::List{last};
    // The pass is opened after known was written, so it is news for the record. The ladder
    // published below has a look but no steps. Joining the earlier season may fail on it, and the
    // running season's pass has to reach the update all the same.
    passProgress().paidPrizesUnlocked = true;
    game.device.remoteValues->values.erase("calendar");
    publish(game, "season_pass_segments",
            Value::record({{"data", Value::List{Value::record({{"typeId", "chinese"}})}}}));
    guarded([&] { SeasonPassRemoteDataResolver::merge(known, update); });
    game.takeErrors();
    EXPECT_TRUE(update["seasonPass"]["pur"].flag());
}

/// Nothing follows by itself, so the same season is over and goes on.
void publishOnlyThisSeason(TestGame& game) {
    Value config = toValue(seasonPass()->config());
    config["autoConfig"] = false;
    game.device.remoteValues->values.erase("calendar");
    publish(game, "season_pass_config", config);
}

MAP_TEST(SeasonPassTurnTest, AnHourOfAWrongClockEndsNoSeasonOfTheStudios) {
    haveSeason(game);
    payInDiamonds();
    climb(30, 31);
    publishOnlyThisSeason(game);
    letNobodyElseOpen();
    const auto setClock = [&](int daysAhead) {
        game.device.backend->clockAheadMilliseconds = TimeUtils::daystoMs(daysAhead);
        passTime(game, 0);
    };
    // Played twice to show that the season survives its false end. The farewell empties the bank,
    // so the second round again counts 2 diamonds and not 4, and the farewell has to come once
    // more.
    for (int time = 0; time < 2; ++time) {
        game.show<LevelPack>();
        season().addPoints(2 * season().bank.exchangeRate);
        EXPECT_EQ(season().diamondsInBank(), 2);
        setClock(SEASON);
        waitForDialog<SeasonPassTimerCompletedDialog>(game);
        setClock(0);
        EXPECT_TRUE(isIconDue(season(), false));
    }
}

/// Until the server answers, the season seems to run still.
TEST(SeasonPassTurnTest, AFarewellIsSaidOnceAlsoWhereTheClockIsBehind) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        haveSeason(game);
        climb(1, 2);
        publishOnlyThisSeason(game);
        const double HOUR = TimeUtils::DAY / 24;
        // The device stands one hour before the end and the server, two hours ahead of it, one
        // hour after. Right after the restart the device's clock alone counts, and that mustn't
        // wipe the flag of a farewell already said.
        game.device.time->setNow(seasonPass()->config().endDate.milliseconds - HOUR);
        game.device.backend->clockAheadMilliseconds = 2 * HOUR;
        passTime(game, 0);
        EXPECT_TRUE(seasonPass()->isOver());
        passProgress().timerCompletedShown = true;
        seasonPass()->save();
        game.wait(1);
    });
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.wait(2);
    game.play([] {
        EXPECT_TRUE(seasonPass()->isOver());
        EXPECT_TRUE(passProgress().timerCompletedShown);
    });
}

/// A win may be booked after the farewell.
MAP_TEST(SeasonPassTurnTest, WhatComesAfterTheEndIsPaidWithoutAWord) {
    haveSeason(game);
    payInDiamonds();
    climb(1, 2);
    // Nothing is owed when the season ends, and the farewell counts as shown. The ten coins booked
    // afterwards reach one more step, whose golden prize adds 30 / 2 = 15 without a dialog.
    for (const SeasonPassPrize prize : season().owedPrizes()) season().collect(prize);
    const int diamonds = appData()->diamondCount;
    publishOnlyThisSeason(game);
    passTime(game, SEASON);
    passProgress().timerCompletedShown = true;
    season().addPoints(10);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_EQ(appData()->diamondCount, diamonds + DIAMONDS / 2);
    EXPECT_FALSE(openDialog<SeasonPassTimerCompletedDialog>());
}

// ---- one player, several places

MAP_TEST(SeasonPassTurnTest, WhatWasBoughtElsewhereIsSeenOnTheOpenLadder) {
    haveSeason(game);
    climb(3, 4);
    openLadder(game);
    game.wait(1);
    EXPECT_TRUE(game->sees("Get it"));
    Value known, update;
    SeasonPassRemoteDataResolver::merge({}, known);
    // The record now says that the pass was bought on another device. The ladder stays open during
    // the merge and has to drop its offer by itself.
    known["seasonPass"]["pur"] = true;
    SeasonPassRemoteDataResolver::merge(known, update);
    game.wait(0.2);
    EXPECT_FALSE(game->sees("Get it"));

    passProgress().welcomeShown = false;
    takeCoins(7);
    SeasonPassRemoteDataResolver::merge(known, update);
    // After this call the record counts as holding the seven coins. A 0 found there later means
    // that they were spent elsewhere, so the device gives up its own.
    SeasonPassRemoteDataResolver::onMerged(update);
    known["seasonPass"]["co"] = 0;
    SeasonPassRemoteDataResolver::merge(known, update);
    EXPECT_EQ(seasonPass()->seasons().coins, 0) << "the other device has spent them";
}

TEST(SeasonPassTurnTest, WithoutANetworkASeasonGoesOnAfterARestart) {
    TestGame game;
    game.start();
    game.settle();
    Value before;
    // Puts what has to survive into one text, so that a single comparison covers the ladder's
    // size, the bank, the end and the look.
    const auto look = [] {
        const Season& running = season();
        return join(toJson(toValue(running.table)).size(), " ", running.bank.maxCapacity, " ",
                    seasonPass()->config().endDate.milliseconds, " ", seasonPass()->config().typeId, " ",
                    running.diamondsInBank());
    };
    std::string told;
    game.playThrough([&] {
        haveSeason(game);
        climb(30, 2);
        season().addPoints(70);
        seasonPass()->save();
        told = look();
        game.wait(0.2);
    });
    // With the backend out of reach and the remote values gone, the season can come back just from
    // what was saved.
    game.device.backend->isUnreachable = true;
    game.device.remoteValues->values.clear();
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_EQ(game.play(look), told);
}

MAP_TEST(SeasonPassTurnTest, WhoGivesHisPhoneAwayTakesHisLadderWithHim) {
    haveSeason(game);
    climb(3, 4);
    openLadder(game);
    const Value anna = seasonPass()->seasons().putAway();
    // An empty value stands for a player who has nothing, and the ladder of the one before him has
    // to close. Taking out the first value brings step 3 back.
    seasonPass()->takeOut({});
    game.wait(1);
    EXPECT_FALSE(openDialog<SeasonPassMainDialog>());
    EXPECT_EQ(passProgress().completedSegments.size(), 0);
    seasonPass()->takeOut(anna);
    EXPECT_EQ(season().lastCompletedSegment(), 3);
}

MAP_TEST(SeasonPassTurnTest, ItBeginsWithItsLevel) {
    haveSeason(game);
    const int first = seasonPass()->config().availableFromLevel;
    // Tried on both sides of the limit: one level short the event isn't ready, at the level itself
    // it is.
    for (const int level : {first - 1, first}) {
        appData()->setMaxDoneLevel(level);
        seasonPass()->refreshEventDataFromConfig();
        EXPECT_EQ(seasonPass()->IsEventReady(), level == first);
    }
}

}  // namespace
}  // namespace game

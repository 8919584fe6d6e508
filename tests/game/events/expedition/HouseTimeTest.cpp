/*
 * Lets the time of an expedition run end at awkward moments and checks what the player still gets
 * and what he is told. A test begins a run with enterHouse or findTheHouse, moves the time with
 * passHours, stayAway or the device's clock, and then looks at theExpedition() or at the dialogs.
 * The figures lean on a run of 168 hours: 200 hours are well past its end, 24 * 7 - 2 are just
 * short of it. Rooms and won blocks are set before the time is moved, because a run that is over
 * would not take them as part of the same story.
 */
#include "game/events/expedition/dialogs/ExpeditionEndedDialog.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoostersModel.h"
#include "tests/game/events/expedition/HouseLevelPlayer.h"
#include "tests/support/Sight.h"

/// The end of a run, and clocks.
namespace game {
namespace {

/// What was won is paid wherever the time runs out, and the next run has nothing of it.
TEST(HouseTimeTest, TheTimeMayRunOutAtAnyMoment) {
    // Shared by the four parts below. Each part has its own braces and its own TestGame, so one
    // game is gone before the next is made.
    const auto begin = [](TestGame& game) {
        game.start();
        game.playThrough([&] { enterHouse(game); });
    };
    {
        SCOPED_TRACE("In a level");
        TestGame game;
        begin(game);
        game.playThrough([&] {
            tapBlock(game, 6);
            pressPlay(game);
            passHours(game, 200);
            takeThreeHats(game);
            waitForDialog<CompleteDialog>(game);
            // Counted after the win and before its dialog is left, so the two more expected below
            // come from what takeAll collects.
            const int diamonds = appData()->diamondCount;
            tapText(game, "next_story"_text);
            waitForPlace(game);
            takeAll(game);
            EXPECT_EQ(appData()->diamondCount, diamonds + 2);
            // The end is told only now, although the time ran out in the level: the treasure comes
            // first.
            waitForDialog<ExpeditionEndedDialog>(game);
        });
    }
    {
        SCOPED_TRACE("At the house, before Play");
        TestGame game;
        begin(game);
        game.playThrough([&] {
            passHours(game, 200);
            // A plain tap on the block, since it leads to the end of the run here and not to the
            // level's own dialog.
            game->tap("block 6");
            waitForDialog<ExpeditionEndedDialog>(game);
            game->pressBack();
            waitUntil(game, LevelPack::current);
        });
    }
    {
        SCOPED_TRACE("Over a block without a treasure");
        TestGame game;
        begin(game);
        game.playThrough([&] {
            // Block 13 holds no treasure, so there is nothing to pay before the end is told.
            tapBlock(game, 13);
            passHours(game, 200);
            game->tap(getText("play_button"));
            waitForDialog<ExpeditionEndedDialog>(game);
        });
    }
    {
        SCOPED_TRACE("During a month away, with a block that still stands");
        TestGame game;
        begin(game);
        game.playThrough([&] {
            // The block is won but not yet opened when he leaves, so its two diamonds are still
            // owed to him.
            winBlock(6);
            const int diamonds = appData()->diamondCount;
            game.show<LevelPack>();
            stayAway(game, 24 * 30);
            meetOnMap(game, [&] { return game->sees(getText("tap_to_continue")); });
            game->tap(Point{768, 400});
            game.wait(3);
            EXPECT_EQ(appData()->diamondCount, diamonds + 2);
            // The run ended some 23 days ago, yet the pause before the next house is still ahead:
            // it counts from his return, not from the day the time ran out.
            EXPECT_FALSE(theExpedition()->canPlay()) << "He waits it out";
            // One hour more than the three days' pause.
            stayAway(game, 73);
            game.wait(10);  // the next house is on its way
            EXPECT_TRUE(theExpedition()->enter());
            // Neither number goes below zero, so a sum of 0 means that no block is open and none
            // is won in the new run.
            EXPECT_EQ(theExpedition()->run().grid().openBlocks() + theExpedition()->run().wonBlock(), 0);
        });
    }
}

/// As after an empty battery, until the network sets it right.
TEST(HouseTimeTest, AClockThatWasBehindClosesNoHouse) {
    TestGame game;
    game.start();
    game.playThrough([&] { enterHouse(game); });
    const double today = game.device.time->now();
    for (const int daysBehind : {400, 0}) {
        game.device.time->setNow(today - TimeUtils::daystoMs(daysBehind));
        // The server is ahead by as much as the device is behind, so its time remains today's. The
        // first round starts 400 days behind, the second with a right clock again, and the run has
        // to outlive both.
        game.device.backend->clockAheadMilliseconds = TimeUtils::daystoMs(daysBehind);
        game.killAndLaunch();
        game.waitForFirstScreen();
        game.wait(1);
        EXPECT_TRUE(game.play([] { return theExpedition()->run().isActive(); })) << daysBehind;
    }
}

/// Otherwise nobody gets anything for them.
MAP_TEST(HouseTimeTest, WhenTheTimeIsOverMovesAreOnlySoldForATreasure) {
    enterHouse(game);
    const double begun = game.device.time->now();
    // Block 6 has a treasure and 13 has none. With the treasure the offer of more moves appears
    // and the defeat does not; without it, the other way round.
    for (const auto& [block, hasTreasure] : {std::pair{6, true}, {13, false}}) {
        // Back to the start, or the second round would begin with a run that is already 200 hours
        // old.
        game.device.time->setNow(begun);
        game.show<ExpeditionLocationScreen>();
        tapBlock(game, block);
        pressPlay(game);
        passHours(game, 200);
        runOutOfMoves(game);
        game.wait(3);
        EXPECT_EQ(openDialog<PreDefeatDialog>() != nullptr, hasTreasure);
        EXPECT_EQ(openDialog<DefeatDialog>() == nullptr, hasTreasure);
    }
    // The last round was the one without a treasure, so the defeat dialog is open, and trying
    // again leads to the end of the run.
    game->tap(getText("retry_complete_dialog"));
    waitForDialog<ExpeditionEndedDialog>(game);
}

MAP_TEST(HouseTimeTest, ItsEndComesByItself) {
    enterHouse(game);
    app()->onDeActivatedEvent.dispatch();  // also while nobody knows the server's time
    theExpedition()->change([](ExpeditionRun& run) {
        // Moves the start back by all the time that is left but ten seconds. With 168 hours left
        // that is 167:59:50, and as the end follows from the start, it is now ten seconds away:
        // not yet there after five, past after fifteen.
        run.progress.iterationStartDate.milliseconds -=
            run.end().milliseconds - TimeUtils::now().milliseconds - TimeUtils::secondsToMs(10);
    });
    game.show<ExpeditionLocationScreen>();
    game.wait(5);
    EXPECT_FALSE(openDialog<ExpeditionEndedDialog>());
    game.wait(10);
    EXPECT_TRUE(openDialog<ExpeditionEndedDialog>());
}

/// The time away counts.
MAP_TEST(HouseTimeTest, ItsEndComesByItselfAfterAnHourAway) {
    enterHouse(game);
    passHours(game, 24 * 7 - 2);
    game.show<ExpeditionLocationScreen>();
    stayAway(game, 1.9);
    EXPECT_FALSE(openDialog<ExpeditionEndedDialog>());
    // 166 hours and 1.9 hours away make 167.9. The 0.1 hour that is missing is 360 seconds, and
    // five more let the dialog appear.
    game.wait(0.1 * 60 * 60 + 5);
    EXPECT_TRUE(openDialog<ExpeditionEndedDialog>());
}

/// All rooms are open, but for the chest's: with that the acorn is his, too.
MAP_TEST(HouseTimeTest, AnAcornIsPaidWhenTheTimeRunsOutBeforeItOpens) {
    findTheHouse(game);
    openRooms(roomsBut(7));
    winBlock(7);
    // 192 hours, a day past the end. Block 7 is won but its room is still shut, so settle has to
    // count it for the acorn.
    stayAway(game, 24 * 8);
    theExpedition()->settle();
    EXPECT_TRUE(theExpedition()->saved.avatar.avatarCollected);
}

TEST(HouseTimeTest, AWrongClockLosesNoRunAndMakesNoneEndless) {
    underClocks([](TestGame& game, const std::function<void()>& change) {
        findTheHouse(game);
        openRooms({4, 8});
        winBlock(12);
        theExpedition()->lives()->reserve();
        theExpedition()->lives()->onLost();
        theExpedition()->lives()->addUnlimited(30);
        // Runs in the middle of the body, when rooms, a won block, a lost life and half an hour of
        // unlimited lives are there to be spoilt.
        change();
        theExpedition()->refreshEventDataFromConfig();
        EXPECT_TRUE(theExpedition()->run().isActive());
        // A bound and not an exact number: a clock that jumps may cost some of the half hour but
        // must not lengthen it.
        EXPECT_LE(theExpedition()->lives()->unlimitedLeft(), 30 * TimeUtils::MINUTE);
        EXPECT_EQ(theExpedition()->run().wonBlock(), 12);
        stayAway(game, 24 * 7 + 1);
        EXPECT_TRUE(theExpedition()->run().isOver());
    });
}

MAP_TEST(HouseTimeTest, LivesWithoutALengthLastForHalfAnHour) {
    findTheHouse(game);
    // A count of 0 stands for the usual 30 minutes. The second grant is added to what is left: 30
    // + 45 = 75.
    grant({{"unlimited", 0}}, {});
    EXPECT_EQ(theExpedition()->lives()->unlimitedLeft(), 30 * TimeUtils::MINUTE);
    grant({{"unlimited", 45}}, {});
    EXPECT_EQ(theExpedition()->lives()->unlimitedLeft(), 75 * TimeUtils::MINUTE);
}

/// What waits until a dialog has closed.
MAP_TEST(HouseTimeTest, WhoLooksAtHisLivesAsTheTimeRunsOutIsToldAfterwards) {
    enterHouse(game);
    game->tap("lives");
    game.wait(1);
    passHours(game, 200);
    game.wait(2);
    EXPECT_FALSE(openDialog<ExpeditionEndedDialog>());
    game->pressBack();
    waitForDialog<ExpeditionEndedDialog>(game);
}

MAP_TEST(HouseTimeTest, LivesThatWereWonBeginWhenHeHasSeenThem) {
    findTheHouse(game);
    openRooms({6, 7});
    winBlock(11);
    // Paying the block hands over the prize but starts no time. That happens in updateCounters, so
    // the minute spent before it costs him nothing.
    const Ref<BoostersModel> found = expeditionPrizes::payBlock();
    game.wait(60);
    EXPECT_FALSE(theExpedition()->lives()->areUnlimited());
    found->updateCounters();
    EXPECT_EQ(theExpedition()->lives()->unlimitedLeft(), 30 * TimeUtils::MINUTE);
}

MAP_TEST(HouseTimeTest, RemindsOfLivesAndTimes) {
    setClock(game, "2026-05-04T10:00Z");
    findTheHouse(game);
    EXPECT_THAT(remindersOnLeaving(game), testing::IsEmpty()) << "He hasn't begun";
    setClock(game, "2026-05-04T10:00Z");
    openRooms({4});
    for (int i = 0; i < 2; ++i) {
        theExpedition()->lives()->reserve();
        theExpedition()->lives()->onLost();
    }
    // Counted from ten o'clock on the 4th: 466 comes after two days, 467 after four hours, and 468
    // twenty hours before the run ends on the 11th. 467 hangs on the lost lives and is gone once
    // they are refilled.
    EXPECT_THAT(remindersOnLeaving(game),
                testing::UnorderedElementsAre("466 at 2026-05-06T10:00", "467 at 2026-05-04T14:00",
                                              "468 at 2026-05-10T14:00"));
    EXPECT_EQ(reminderText(game, 466), getText("expedition_notification2"));
    EXPECT_EQ(reminderText(game, 467), getText("expedition_notification3"));
    EXPECT_EQ(reminderText(game, 468), getText("expedition_notification4"));
    theExpedition()->lives()->refill({});
    game.wait(1);
    EXPECT_THAT(remindersOnLeaving(game),
                testing::UnorderedElementsAre("466 at 2026-05-06T10:00", "468 at 2026-05-10T14:00"))
        << "He has bought them";
    setClock(game, "2026-05-11T09:00Z");
    theExpedition()->lives()->reserve();
    theExpedition()->lives()->onLost();
    EXPECT_THAT(remindersOnLeaving(game), testing::IsEmpty()) << "Its last hour";
    theExpedition()->change(&ExpeditionRun::finish);
    // Three days after the finish, when the next house may be entered.
    EXPECT_THAT(remindersOnLeaving(game), testing::ElementsAre("465 at 2026-05-14T09:00"));
    EXPECT_EQ(reminderText(game, 465), getText("expedition_notification1"));
    Value last = houseConfig(game);
    last["versionData"].list()[0]["idQueue"].list().resize(1);
    last["versionData"].list()[0]["destinations"].list().resize(1);
    // One house in the queue, one destination, and no repeat: without the last, the same house
    // would come round again and 465 would be due.
    last["versionData"].list()[0]["destinations"].list()[0]["repeat"] = false;
    theExpedition()->change(&ExpeditionRun::clear);
    configureHouse(game, last);
    openRooms({});
    theExpedition()->change(&ExpeditionRun::finish);
    EXPECT_THAT(remindersOnLeaving(game), testing::IsEmpty()) << "There is no further house";
    const auto closed = game.open<ExpeditionLockedDialog>(ExpeditionLockedDialog::BY_TIME);
    EXPECT_EQ(sightOf(closed->content()),
              join("FROZEN HALL | ", getText("expedition_dialog_is_not_active_by_time"), " | OK"))
        << "Without a time";
}

}  // namespace
}  // namespace game

/*
 * Checks the end of a race, when the points turn into a chest and a new league, and the race is
 * marked as settled so that this happens once. The tests end it in awkward moments: with the
 * program killed, in the middle of a level, without the server, long after, or on two devices.
 * Most of them first join with many points, then move the clock and enter the map, where the last
 * table opens and closing it settles the race. Diamonds, league and settled race tell the outcome.
 */
#include "game/cloud/CloudManager.h"
#include "game/kit/tools/Clocks.h"
#include "platform/fake/backend/FakeBackend.h"
#include "tests/game/events/competition/RacePlayer.h"

namespace game {
namespace {

/// What nobody may lose, or get twice.
Value sums() {
    // The settled race belongs to the sums: if the prize were saved without it, the next launch
    // would pay again.
    return Value::record({{"points", racer().grabbedCount},
                          {"league", racer().currentLeague},
                          {"settled", racer().settledRace()},
                          {"diamonds", appData()->diamondCount},
                          {"bombs", appData()->bomb1Count()},
                          {"mittens", appData()->mittenCount()}});
}

TEST(RaceEndTest, EndingTheProgramCostsAndBringsNothing) {
    killedAtEachSave({.prepare =
                          [](TestGame& game) {
                              joinRace(game, SNAILS, 900'000);
                              endRace(game);
                          },
                      .play =
                          [](TestGame& game) {
                              silenceOtherEvents();
                              race()->refreshEventDataFromConfig();
                              game.wait(6);
                              // Play starts over after a kill. If the race was settled before it,
                              // no table comes any more, and waiting for one would fail.
                              if (!race()->run().isEventEnded()) return;
                              game.show<LevelPack>();
                              waitForDialog<CompetitionMainDialog>(game);
                              openDialog<CompetitionMainDialog>()->forceClose();
                              game->pressBack();
                              game.wait(2);
                          }},
                     sums);
}

MAP_TEST(RaceEndTest, ItsLastTableComesToWhoLooksAtTheTableAndToWhoComesBack) {
    for (const bool isAway : {false, true}) {
        // The second round needs a race of its own, as the first one is settled by then.
        joinRace(game, SNAILS, 100, isAway ? 2 : 0);
        enter();
        waitForDialog<CompetitionMainDialog>(game);
        game.wait(1);
        const double left = race()->run().getTimeBeforeEnd().count();
        // The time left is in milliseconds, as is the clock of the device, while goAway takes
        // seconds.
        isAway ? game.goAway(left / 1000) : game.device.time->setNow(game.device.time->now() + left);
        game.wait(3);
        // He who was looking on still has the running table open. It has to go before the last one
        // can be waited for, as both are the same dialog.
        if (!isAway) closeDialog();
        waitForDialog<CompetitionMainDialog>(game);
        game.wait(1);
        game->pressBack();
        EXPECT_FALSE(racer().iterationActivated);
    }
}

MAP_TEST(RaceEndTest, WithoutTheServersTimeTheMapOpensAndTheRaceWaits) {
    joinRace(game, SNAILS, 900'000);
    endRace(game);
    game.device.backend->isUnreachable = true;
    // After the break the time of the server has to be asked for again, and nobody answers. The
    // race then stays ended but unsettled: no table, and no prize lost.
    game.goAway(60);
    EXPECT_TRUE(race()->run().isEventEnded());
    EXPECT_FALSE(isServerTimeKnown());
    enter();
    game.wait(3);
    EXPECT_TRUE(race()->run().isEventEnded());

    game.device.backend->isUnreachable = false;
    game.goAway(60);
    enter();
    waitForDialog<CompetitionMainDialog>(game);
}

MAP_TEST(RaceEndTest, ALevelInWhichTheTimeRunsOutStillCounts) {
    joinRace(game, SNAILS);
    takeHats(game, 61);
    game.device.time->advance(race()->run().getTimeBeforeEnd().count());
    game.wait(3);
    // Still joined although the time is over: the race may not be closed while a level is being
    // played, or its points would have nowhere to go. The table comes on the map, after the win
    // has been counted.
    EXPECT_TRUE(race()->run().hasJoined());
    waitUntil(game, [] { return loc()->isWaitingForPlayer(); });
    loc()->complete();
    waitForDialog<CompleteDialog>(game);
    EXPECT_GT(racer().grabbedCount, 0);
    enter();
    waitForDialog<CompetitionMainDialog>(game);
}

MAP_TEST(RaceEndTest, TheFirstWinCountsThoughTheRaceEndsDuringItsCelebration) {
    joinRace(game, SNAILS);
    takeHats(game, 61);
    // Ends the level with its celebration. The win is certain at isPreCompleted, but the points
    // are added later, hence the 0; the race ends in between.
    loc()->outcome.isCheatedCompleted = true;
    waitUntil(game, [] { return loc()->outcome.isPreCompleted; });
    EXPECT_EQ(racer().grabbedCount, 0);
    endRace(game);
    waitForDialog<CompleteDialog>(game);
    EXPECT_GT(racer().grabbedCount, 0);
    EXPECT_TRUE(race()->run().isEventEnded());
}

MAP_TEST(RaceEndTest, WhatWasEarnedIsPaidWhateverHappens) {
    const std::pair<const char*, std::function<void()>> troubles[] = {
        {"three months",
         [&] { game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(90)); }},
        {"switched off",
         [&] {
             RemoteConfigSlots::instance().competitionSettings["enabled"] = false;
             endRace(game);
         }},
        {"forgotten by the server",
         [&] {
             racer().currentPlace = 0;
             // An id that the server doesn't know, so it can tell neither the place nor the
             // result.
             racer().currentIterationId += 1'000'000;
             endRace(game);
         }},
    };
    for (int weeks = 0; const auto& [name, happen] : troubles) {
        SCOPED_TRACE(name);
        // Passes 0, 20 and 40 weeks, so that each trouble gets a race of its own. The distance is
        // longer than the 90 days, about 13 weeks, that the first one jumps ahead.
        joinRace(game, SNAILS, 900'000, std::exchange(weeks, weeks + 20));
        // Read before the trouble, as the last one changes the id. That is why the settled race
        // may be greater than this one.
        const int id = racer().currentIterationId, diamonds = appData()->diamondCount;
        happen();
        race()->refreshEventDataFromConfig();
        EXPECT_TRUE(race()->run().isEventEnded());
        enter();
        game.wait(3);
        // Whether a table opens is left to the trouble; the payment is checked either way.
        if (openDialog<CompetitionMainDialog>()) game->pressBack();
        game.wait(2);
        EXPECT_GE(racer().settledRace(), id);
        EXPECT_GT(appData()->diamondCount, diamonds);
        EXPECT_EQ(racer().grabbedCount, 0);
    }
}

/// Of equals the table has the player first, whatever the server says.
MAP_TEST(RaceEndTest, TheChestIsThatOfTheTableAndTheLeagueThatOfTheServer) {
    joinRace(game, SNAILS, 900'000);
    endRace(game);
    // The last of 30 places, as if from the server. With his points he leads the table and gets
    // chest 0, yet he doesn't rise from league 1, since the league goes by this place.
    racer().currentPlace = 29;
    const auto [chest, prize] = race()->finishCurrentIteration();
    EXPECT_EQ(chest, 0);
    EXPECT_TRUE(prize);
    EXPECT_EQ(racer().currentLeague, 1);
}

TEST(RaceEndTest, OfTwoDevicesOneSettlesIt) {
    // Both share one backend, so what one device syncs reaches the other.
    TestGame phone, tablet(phone.device.backend);
    for (TestGame* game : {&phone, &tablet}) {
        game->start();
        game->playThrough([&] {
            // The tablet takes on the phone's player before it joins, so the two race as one
            // person, with 900,000 points here and 100 there.
            if (game == &tablet)
                app()->cloudManager->adoptPlayer(phone.play([] { return appData()->playerId(); }));
            game->wait(1);
            joinRace(*game, SNAILS, game == &phone ? 900'000 : 100);
        });
    }
    const auto settle = [](TestGame& game) {
        game.playThrough([&] {
            endRace(game);
            game.show<LevelPack>();
            game.wait(3);
            if (openDialog<CompetitionMainDialog>()) game->pressBack();
            game.wait(3);
            app()->cloudManager->sync();
            game.wait(2);
        });
    };
    // The phone goes first and syncs its result. The tablet then has to accept it: league 2 for
    // one rise, and its own 100 points gone.
    settle(phone);
    settle(tablet);
    EXPECT_EQ(phone.play([] { return racer().currentLeague; }), 2);
    EXPECT_EQ(tablet.play([] { return racer().currentLeague; }), 2);
    EXPECT_EQ(tablet.play([] { return racer().grabbedCount; }), 0);
}

TEST(RaceEndTest, WhoHasANewPhoneByThenGetsHisPrizeThereAndOnce) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        joinRace(game, SNAILS, 900'000);
        // The points have to be on the server by now, as reinstalling leaves nothing on the
        // device.
        app()->cloudManager->sync();
        game.wait(1);
    });
    game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(4));
    // The first new phone shows the table and pays; its sync tells the server. The second one
    // finds the race settled: no dialog and no diamonds, but still league 2.
    for (const bool isPaid : {false, true}) {
        SCOPED_TRACE(isPaid);
        game.reinstallAndLaunch();
        game.waitForFirstScreen();
        game.playThrough([&] {
            silenceOtherEvents();
            game.wait(2);
            // Read after the wait, so that diamonds brought back by the cloud aren't taken for a
            // prize.
            const int diamonds = appData()->diamondCount;
            game.show<LevelPack>();
            game.wait(3);
            EXPECT_EQ(openDialog<CompetitionMainDialog>() != nullptr, !isPaid);
            if (!isPaid) game->pressBack();
            game.wait(3);
            EXPECT_EQ(appData()->diamondCount > diamonds, !isPaid);
            EXPECT_EQ(racer().currentLeague, 2);
            app()->cloudManager->sync();
            game.wait(2);
        });
    }
}

MAP_TEST(RaceEndTest, WhoWasAwayForTwoRacesIsntPaidAgainForTheFirst) {
    joinRace(game, SNAILS, 100);
    const int id = racer().currentIterationId;
    Value update;
    // Another device has settled this race and the next. His own is found in the list although it
    // isn't the latest, so it is dropped unpaid and the league taken over.
    race()->merge(Value::record({{"settledRaces", Value::List{id, id + 1}}, {"leagueId", 3}}), update);
    EXPECT_EQ(racer().currentIterationId, -1);
    EXPECT_EQ(racer().currentLeague, 3);
}

}  // namespace
}  // namespace game

#include "game/app/AppLayers.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/wallet/TimeBoostersSavableData.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

bool isShown(TestGame& game, std::string_view button) {
    return game->tree().find(button) != std::string::npos;
}

Value possessions() {
    Value owned = Value::record(
        {{"diamonds", appData()->diamondCount},
         {"mittens", appData()->mittenCount()},
         {"bombs", Value::List{appData()->bomb1Count(), appData()->bomb2Count(), appData()->bomb3Count()}},
         {"moves", appData()->timeBoostersData->movesCount}});
    owned["isPaid"] = passProgress().paidPrizesUnlocked;
    owned["season"] = passProgress().iteration;
    return owned;
}

// ---- the program is ended

TEST(SeasonPassTrialsTest, EndedAtAnyMomentAllIsGivenOnce) {
    const auto prepare = [](TestGame& game) {
        haveSeason(game);
        climb(2, 1);
        passProgress().paidPrizesUnlocked = true;
        seasonPass()->save();
    };
    killedAtEachSave({.prepare = prepare,
                      .play =
                          [](TestGame& game) {
                              openLadder(game);
                              game.wait(1);
                              if (isShown(game, "claim free 2")) game->tap("claim free 2");
                              game.wait(0.3);
                          }},
                     possessions);
    killedAtEachSave({.prepare = prepare,
                      .play =
                          [](TestGame& game) {
                              openLadder(game);
                              game.wait(1);
                              if (isShown(game, "claim all")) game->tap("claim all");
                              game.wait(1);
                          }},
                     possessions);
}

TEST(SeasonPassTrialsTest, EndedWhileASeasonGivesWayToTheNextAllIsPaidOnce) {
    int ended = 0;  // the season
    killedAtEachSave({.prepare =
                          [&](TestGame& game) {
                              haveSeason(game);
                              publish(game, "welcome_back_config", Value::record({{"enabled", false}}));
                              ended = passProgress().iteration;
                              climb(30, 3);
                              passProgress().paidPrizesUnlocked = true;
                              season().addPoints(70);
                              seasonPass()->save();
                          },
                      .play =
                          [&](TestGame& game) {
                              if (passProgress().iteration == ended) passTime(game, SEASON);
                              game.show<LevelPack>();
                              game.wait(3);
                          }},
                     possessions);
}

TEST(SeasonPassTrialsTest, EndedBetweenTwoSeasonsItForgetsNoneOfThem) {
    TestGame game;
    game.start();
    game.settle();
    Value before;
    game.playThrough([&] {
        haveSeason(game);
        SeasonsOfPlayer& seasons = seasonPass()->seasons();
        climb(5, 2);
        for (int season = 0; season < 2; ++season) {
            passTime(game, SEASON);
            climb(3, 1);
        }
        EXPECT_EQ(seasons.others.size(), 2);
        EXPECT_EQ(seasons.due().size(), 2);
        game.device.backend->isUnreachable = true;  // only this device knows
        passProgress().welcomeShown = false;
        takeCoins(7);
        game.wait(0.2);
        before = seasons.putAway();
    });
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([&] { EXPECT_EQ(toJson(seasonPass()->seasons().putAway()), toJson(before)); });
}

// ---- the store

MAP_TEST(SeasonPassTrialsTest, PaidAfterTheSeasonsEndItOpensThatSeason) {
    haveSeason(game);
    climb(5, 6);
    PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey");
    game.wait(0.1);
    passTime(game, SEASON);
    ASSERT_FALSE(seasonPass()->seasons().due().empty());
    const int diamonds = appData()->diamondCount;
    answerStore(game, "Buy", 0);
    game.device.shop->reportUnfinished();  // it tells of it twice
    game.wait(2.5);
    EXPECT_FALSE(passProgress().paidPrizesUnlocked);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_GT(appData()->diamondCount, diamonds + 8);
    EXPECT_TRUE(game.device.shop->unfinished().empty());
}

MAP_TEST(SeasonPassTrialsTest, PaidBeforeThereIsAConfigurationItWaitsForTheSeason) {
    playUpTo(30);
    PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey");
    answerStore(game, "Buy");
    EXPECT_EQ(game.device.shop->unfinished().size(), 1);
    haveSeason(game);
    for (int time = 0; time < 2; ++time) game.device.shop->reportUnfinished();
    game.wait(2);
    EXPECT_TRUE(passProgress().paidPrizesUnlocked);
    EXPECT_TRUE(game.device.shop->unfinished().empty());
}

MAP_TEST(SeasonPassTrialsTest, PaidASecondTimeItWaitsForTheNextSeason) {
    haveSeason(game);
    passProgress().paidPrizesUnlocked = true;
    PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey");
    answerStore(game, "Buy");
    EXPECT_EQ(game.device.shop->unfinished().size(), 1);
    passTime(game, SEASON);
    game.device.shop->reportUnfinished();
    game.wait(2);
    EXPECT_TRUE(passProgress().paidPrizesUnlocked);
    EXPECT_TRUE(game.device.shop->unfinished().empty());
}

/// The season that he sees then is gone when the clock is right again.
MAP_TEST(SeasonPassTrialsTest, PaidWhileTheClockIsBehindItOpensTheSeasonThatGoesOn) {
    haveSeason(game);
    climb(5, 6);
    const auto setClock = [&](double daysAhead) {
        game.device.backend->clockAheadMilliseconds = TimeUtils::daystoMs(daysAhead);
        game.goAway(1);
        game.wait(1);
    };
    const int iteration = passProgress().iteration;
    setClock(-SEASON);
    ASSERT_EQ(passProgress().iteration, iteration - 1);
    PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey");
    answerStore(game, "Buy");
    EXPECT_TRUE(passProgress().paidPrizesUnlocked);
    setClock(0);
    ASSERT_EQ(passProgress().iteration, iteration);
    EXPECT_TRUE(passProgress().paidPrizesUnlocked);
}

// ---- clocks

TEST(SeasonPassTrialsTest, AWrongClockNeitherBeginsNorEndsASeason) {
    underClocks([](TestGame& game, const std::function<void()>& change) {
        seeSeason(game);
        climb(4, 2);
        const int iteration = passProgress().iteration;
        ASSERT_GT(iteration, 0);
        change();
        app()->eventsManager->refreshData();
        game.show<LevelPack>();
        game.wait(2);
        EXPECT_EQ(passProgress().iteration, iteration);
        EXPECT_EQ(season().lastCompletedSegment(), 4);
        EXPECT_TRUE(seasonPass()->seasons().due().empty());
    });
}

MAP_TEST(SeasonPassTrialsTest, AMonthOfflineLosesNothing) {
    haveSeason(game);
    climb(6, 2);
    const int iteration = passProgress().iteration;
    game.device.backend->isUnreachable = true;
    game.device.device->setReachable(false);
    game.device.time->setNow(game.device.time->now() + 30.0 * TimeUtils::DAY);
    game.goAway(60);
    game.wait(1);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_EQ(passProgress().iteration + (seasonPass()->seasons().due().empty() ? 0 : -1), iteration);
    SeasonPassMainDialog::open();
    game.wait(3);
    EXPECT_TRUE(game->sees("----")) << "nobody knows how much time is left";
}

// ---- configurations

MAP_TEST(SeasonPassTrialsTest, NoBrokenConfigurationTakesWhatWasEarned) {
    haveSeason(game);
    climb(5, 2);
    openLadder(game);
    const int iteration = passProgress().iteration;
    const auto owed = season().owedPrizes();
    for (const std::string key : {"season_pass_config", "season_pass_segments"}) {
        const Value good = eventConfig(key);
        game.device.remoteValues->values.erase("calendar");  // else it goes before what is published
        Value small = good;
        if (small["data"].isList()) {
            small["data"].list().resize(1);
            small["data"].list()[0]["segments"].list().resize(2);
        }
        spoiled(small, [&](const Value& config) {
            publish(game, key, config);
            app()->eventsManager->refreshData();
            game.wait(0.05);
            game.takeErrors();
            EXPECT_EQ(seasonPass()->seasons().find(iteration)->owedPrizes(), owed);
        });
        publish(game, key, good);
    }
    publish(game, "season_pass_config", Value::record({{"rewrite", 1}, {"enabled", 0}}));
    app()->eventsManager->refreshData();
    game.wait(0.1);
    EXPECT_FALSE(openDialog<SeasonPassMainDialog>() || seasonPass()->IsEventReady()) << "It was switched off";
}

MAP_TEST(SeasonPassTrialsTest, AShorterLadderTakesThePlaceOfTheOpenOne) {
    haveSeason(game);
    climb(2, 3);
    openLadder(game);
    game.wait(1);
    ASSERT_TRUE(isShown(game, "paid 5"));
    Value shorter = eventConfig("season_pass_segments");
    for (Value& look : shorter["data"].list()) look["segments"].list().resize(5);
    game.device.remoteValues->values.erase("calendar");
    publish(game, "season_pass_segments", shorter);
    app()->eventsManager->refreshData();
    game.wait(0.5);
    EXPECT_FALSE(isShown(game, "paid 5"));
    game->tap("paid 4");
    game.wait(0.5);
    EXPECT_TRUE(isShown(game, getText("season_hint3")));
}

// ---- hurried fingers

MAP_TEST(SeasonPassTrialsTest, TheLadderClosesAtAnyMoment) {
    haveSeason(game);
    game.show<LevelPack>();
    for (int tenth = 0; tenth < 60; ++tenth) {
        SCOPED_TRACE(tenth);
        passProgress().completedSegments.clear();
        climb(3, 1);
        season().addPoints(30);
        SeasonPassMainDialog::open();
        EXPECT_FALSE(SeasonPassMainDialog::open());
        game.wait(tenth / 10.0);
        if (tenth % 3 == 0) game->pressBack();
        if (tenth % 3 == 1) game.goAway(5);
        if (tenth % 3 == 2 && openDialog<SeasonPassMainDialog>())
            openDialog<SeasonPassMainDialog>()->claimAll();
        game.wait(2);
        if (auto* ladder = openDialog<SeasonPassMainDialog>()) ladder->forceClose();
        waitUntil(
            game, [] { return !openDialog<SeasonPassMainDialog>(); }, "The end of the ladder");
    }
}

TEST(SeasonPassTrialsTest, TheMonkeyClimbsTheLadder) {
    int level = 30;
    const auto prepare = [&](TestGame& game) {
        game.start();
        game.settle();
        game.playThrough([&] {
            haveSeason(game, level == 30 ? "spring" : "chinese", level);
            climb(6, 3);
            season().addPoints(40);
            openLadder(game);
        });
    };
    const auto check = [] {
        int ladders = 0;
        for (int i = 0; i < app()->layers->dialog->childCount(); ++i)
            ladders +=
                dynamic_cast<SeasonPassMainDialog*>(app()->layers->dialog->childAt(i)->view()) != nullptr;
        if (ladders > 1) throw Error("Two ladders are open");
        for (const SeasonPassPrize prize : season().owedPrizes())
            if (!season().reached(prize.segment)) throw Error("A prize is owed that was never reached");
    };
    for (level = 30; level <= 300; level += 270) runMonkey(prepare, check);
}

}  // namespace
}  // namespace game

/*
 * Plays levels while a race is on and checks what he sees of it around them: the coin with its
 * multiplier, the running counter, the badge beside a loss and the sum after a win. Sights are
 * compared as texts that sightOf makes of the parts on the screen. loc()->race holds the points or
 * coins of the level in play, race()->run() the tries the race remembers, levelsLoseData the
 * losses of the app. Animated views are looked at after fixed waits, so a change of their timing
 * shows up here, too.
 */
#include "game/app/AppLayers.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/MatchData.h"
#include "game/calendar/Events.h"
#include "game/events/competition/level/CompetitionInLevel.h"
#include "game/events/competition/level/CompetitionLevelManager.h"
#include "game/events/competition/level/HuskyScoreView.h"
#include "game/events/competition/level/RaceMarks.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/levels/booking/LevelModes.h"
#include "tests/game/events/competition/RacePlayer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

// A first try counts 3. The first loss brings it down to 1, and the coin shows that change as it
// goes. After the second loss it was 1 already, so the coin goes plain.
MAP_TEST(RaceAroundLevelTest, ACoinTellsWhatItCountsAndWhatALossHasCost) {
    joinRace(game, HUSKIES);
    beOnAQuietMap(game);
    const auto coin = [&](int multiplier, RaceCoin::Way way) {
        const auto view = LevelPack::current()->own(make<RaceCoin>(61, multiplier, way));
        LevelPack::current()->addChild(view->content());
        view->setPosition({768, 1000});
        game.wait(0.7);
        const std::string all = sightOf(view->content(), {"multiplier_changes", "tile10"});
        view->destroy();
        return all;
    };
    const auto lose = [] { appData()->levelsLoseData->saveLevelLose(61, GameMode::NORMAL, false); };
    EXPECT_EQ(coin(3, RaceCoin::COMES), "[multiplier_changes_a3_02]");
    lose();
    EXPECT_EQ(coin(1, RaceCoin::GOES), "[multiplier_changes_a3_01]");
    EXPECT_EQ(coin(1, RaceCoin::COMES), "[tile10]");
    lose();
    EXPECT_EQ(coin(1, RaceCoin::GOES), "[tile10]");
}

MAP_TEST(RaceAroundLevelTest, ACoinCountsFiveInAHardLevelAlsoOfEventsButNotOnAJourney) {
    joinRace(game, HUSKIES);
    // Looked for from 61 on, as the level data decide which levels are hard. With the level before
    // it as the last one done, this one is next and hasn't been won.
    int hard = 61;
    while (!isLevelHard(hard)) ++hard;
    appData()->setMaxDoneLevel(hard - 1);
    for (const auto& [mode, points] : {std::pair{GameMode::NORMAL, 5},
                                       {GameMode::BUILD_EVENT, 5},
                                       {GameMode::EXPEDITION_EVENT, 5},
                                       {GameMode::TRAVEL_EVENT, 3}}) {
        GameMode::set(mode);
        EXPECT_EQ(CompetitionLevelManager::getMultiplier(hard, {}), points) << mode;
    }
}

// Finds the counter by the name of its background and reads the whole of it from the parent. An
// empty text also stands for a counter that isn't there, which is how the tests see that it has
// gone.
std::string counterInLevel() {
    const Node* plate = partCalled("counter_collect_bg1");
    return plate ? sightOf(plate->parent()) : "";
}

MAP_TEST(RaceAroundLevelTest, PiecesAreCountedInALevelAndWhenItIsWon) {
    joinRace(game, SNAILS);
    takeHats(game, 61);
    // The second condition matters: without it a counter at 0 would end the wait before anything
    // was scored.
    waitUntil(
        game, [] { return counterInLevel() == join(loc()->race->points()) && loc()->race->points() > 0; },
        "The sum");
    EXPECT_GE(loc()->race->points(), 150);
    game.wait(2);
    EXPECT_EQ(counterInLevel(), "") << "The turn is over";
    // Scores two pieces without a move, so no turn ends by itself. The counter is still there
    // after two seconds, and goes when the event is dispatched by hand.
    loc()->race->onScored({.colorNum = 1, .coordinates = std::vector<Cell>(2)});
    game.wait(2);
    EXPECT_EQ(counterInLevel(), join(loc()->race->points())) << "It stays as long as the turn";
    loc()->turnFinishedEvent.dispatch();
    game.wait(1);
    EXPECT_EQ(counterInLevel(), "");
    EXPECT_EQ(sightOf(make<RaceAroundLevel>()->createLossBadge()->content()), join(loc()->race->points()));
    // Puts a try that failed into the race's memory. Otherwise the lose count of 0 at the end
    // would prove nothing about the win.
    race()->change([](RaceRun& run) { run.registerPlayedLevel(61, GameMode::NORMAL, false); });
    waitUntil(game, [] { return loc()->isWaitingForPlayer(); });
    loc()->complete();
    game.wait(1.5);
    EXPECT_EQ(counterInLevel(), join(loc()->race->points()));
    waitForDialog<CompleteDialog>(game);
    EXPECT_EQ(race()->run().getLoseCount(61), 0);
}

/// Beside Retry stands what the next try would count.
MAP_TEST(RaceAroundLevelTest, ALossCostsTheFirstTry) {
    for (const auto& [kind, level, sign] :
         {std::tuple{SNAILS, 62, "x14"}, {HUSKIES, 64, "[multiplier_changes_a3_01]"}}) {
        joinRace(game, kind);
        game.startLevel(levelOfHats(level));
        beginLevel(game);
        loseByGivingUp(game);
        game.wait(1);
        EXPECT_THAT(sightOf(topDialog(), {"multiplier_changes"}), HasSubstr(sign));
        EXPECT_EQ(race()->run().getLoseCount(level), 1);
        // What follows is about the snails' sign: level 62 once more, now far behind level 70,
        // where a loss has no multiplier to show.
        if (kind == HUSKIES) break;
        appData()->setMaxDoneLevel(70);
        game.startLevel(levelOfHats(62));
        beginLevel(game);
        appData()->setMaxDoneLevel(70);
        loseByGivingUp(game);
        game.wait(1);
        EXPECT_THAT(sightOf(topDialog()), Not(HasSubstr("x1"))) << "He has won it long ago";
        racer() = {};
    }
}

MAP_TEST(RaceAroundLevelTest, ALevelWithoutPointsIsWonWithoutTheirShow) {
    joinRace(game, SNAILS);
    game.startLevel(levelOfHats(62));
    beginLevel(game);
    ASSERT_EQ(loc()->race->points(), 0);
    const auto card = std::ranges::find(events(), "competition", &Event::name);
    EXPECT_FALSE(card->win.note(true).isNone());
    // Items with multiplier 1 stand for a level that was won before.
    loc()->race = make<RaceItems>(RaceSetup{.kind = 1, .multiplier = 1}, 1);
    EXPECT_FALSE(card->win.note(true).isNone()) << "Old levels count, too";
    loc()->complete();
    game.wait(0.6);
    EXPECT_FALSE(partCalled("on")) << "He would have to tap it away";
}

MAP_TEST(RaceAroundLevelTest, CoinsAreCountedAndThenMultiplied) {
    joinRace(game, HUSKIES);
    takeHats(game, 61);
    EXPECT_EQ(RaceSave::getInstance()->lastLevelCompetitionHuskyMultiplier, 3);
    // The waits add up, as a second call goes on with the same view: the score shows its 2 coins
    // after 3 seconds and 2 x 3 = 6 after 5.4.
    const auto show = [&](View* view, double seconds) {
        app()->layers->dialog->addChild(view->content());
        game.wait(seconds);
        return sightOf(view->content());
    };
    const Ref<HuskyScoreView> score = make<HuskyScoreView>(2, 3);
    EXPECT_EQ(show(score, 3), "2");
    EXPECT_EQ(show(score, 2.4), "6");
    game.wait(2);
    EXPECT_TRUE(score->isDisposed()) << "It ends by itself";
    // A move may bring no coin, so he gets up to eight of them. The assertion after the loop keeps
    // 0 = 3 x 0 from passing as a multiplied sum.
    for (int moves = 0; moves < 8 && loc()->race->count() == 0; ++moves) LevelPlayer{game}.move();
    ASSERT_GT(loc()->race->count(), 0);
    const Ref<View> atStake = make<RaceAroundLevel>()->createLossBadge();
    EXPECT_EQ(show(atStake, 1), join(loc()->race->count()));
    EXPECT_EQ(show(atStake, 2), join(3 * loc()->race->count()));
    atStake->destroy();
    // With multiplier 1 there is nothing to hint at: both a missing badge and one without a
    // multiplier sign pass.
    for (const auto& [multiplier, sign] :
         {std::pair{1, ""}, {3, "[multiplier_x3_s1]"}, {5, "[multiplier_x5_s1]"}}) {
        loc()->race = make<RaceItems>(RaceSetup{.multiplier = multiplier, .coins = RaceCoins{}}, 1);
        const Ref<Node> hint =
            app()->screenManager->currentScreen->own(make<CompetitionInLevel>())->createHintBadge();
        EXPECT_EQ(hint ? sightOf(hint, {"multiplier_x"}) : "", sign);
    }
}

}  // namespace
}  // namespace game

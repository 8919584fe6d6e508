/*
 * Plays the lessons of the levels and checks that they can be followed, skipped or dropped.
 * playScript walks through one script and compares each step with the tip on show, while
 * expectFreePlay is the opposite check, that nothing of a lesson is left. Tips, goals, moves and
 * boosters belong to the running level, so a test starts its level first and lets the board settle
 * before it reads a counter.
 */
#include "frondel/Movie.h"
#include "game/board/LevelLayers.h"
#include "game/board/obstacles/large/SnowmanPlace.h"
#include "game/board/turn/TileManager.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/TaskPanel.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

class TipTest : public PlayTest {
protected:
    /// Every step is told, and every move that it asks for is one.
    int playScript(const TipScript& script) {
        int steps = 0;
        for (const TipData& step : script.steps) {
            SCOPED_TRACE(step.text.text());
            // A step bound to a goal has that goal filled by hand, in two parts. The count in the
            // data must already announce a tip, but the step itself has to stay away until the
            // view has its count too and the hold on goalSteps is released.
            if (step.moveNum == TipData::BY_GOAL) {
                EXPECT_FALSE(tips()->isTipOnTheLevel()) << "It may never come, so nothing waits for it";
                loc()->goals->addCountToOtherTask(step.taskType, step.taskCollectedCount, Goals::DATA);
                EXPECT_TRUE(tips()->isTipOnTheLevel()) << "but for a piece that flies to the panel";
                Hold placing = tips()->goalSteps.hold();
                loc()->goals->addCountToOtherTask(step.taskType, step.taskCollectedCount, Goals::VIEW);
                game.wait(1);
                EXPECT_FALSE(tips()->tipData()) << "while boosters are put on the board";
                placing.release();
                tips()->checkOnTip();
            }
            // Compares addresses, not contents: the tip on show has to be this very element of the
            // script. That is why the loop takes the step by reference; a copy would never match.
            EXPECT_EQ(&waitForTip(), &step);
            EXPECT_TRUE(game->sees(getText(step.text)));
            // taskNum is an index into the goals of the level, so it has to stay below their
            // number. TASK_HL_ALL is exempt, as it names no single goal.
            if (step.taskNum != TipData::TASK_HL_ALL) {
                EXPECT_LT(step.taskNum, std::ssize(loc()->goals->all()));
            }
            const int movesBefore = loc()->moves->moveNum;
            followTip();
            settle();
            // A step with movingPoints has to cost exactly one move, and a step without them, such
            // as an explanation, none.
            EXPECT_EQ(loc()->moves->moveNum - movesBefore, step.movingPoints.empty() ? 0 : 1);
            ++steps;
        }
        EXPECT_FALSE(tips()->isTipOnTheLevel());
        return steps;
    }

    static void put(Cell cell, int kind) {
        loc()->tileManager->forceChangeTile(loc()->tileMatrix.getValue(cell), kind, BombOrigin::LEVEL);
    }
    void expectFreePlay() {
        game.wait(3);
        // One true flag is enough to fail this: the tip, the lesson and the booster in the hand
        // must all be gone.
        EXPECT_FALSE(tips()->isTipOnTheLevel() || loc()->lesson || boosters()->taken());
        EXPECT_TRUE(boosters()->canTake());
        for (const BoosterKind& kind : BoosterKind::all()) EXPECT_EQ(boosters()->usable(kind), kind.owned());
        // Shows that the lesson ended by itself and not through Skip.
        EXPECT_EQ(loc()->statistics.skippedTipNum, 0);
    }
};

PLAY_TEST(TipTest, EveryLessonRunsOnItsBoard) {
    const int bombs = appData()->bomb1Count(), mittens = appData()->mittenCount();
    int steps = 0;
    for (const TipScript& script : TipFactory::scripts()) {
        SCOPED_TRACE(script.levelNum);
        game.startLevel(script.levelNum);
        try {
            // If a script throws, its steps are not added. The total then falls short as well, but
            // the remaining scripts are still played.
            steps += playScript(script);
        } catch (const std::runtime_error& error) {
            ADD_FAILURE() << error.what();
        }
    }
    EXPECT_EQ(steps, 64);
    EXPECT_EQ(appData()->bomb1Count(), bombs) << "What a lesson teaches is free";
    EXPECT_EQ(appData()->mittenCount(), mittens);
}

PLAY_TEST(TipTest, OnAnyBoardAStepThatIsShownCanBeDone) {
    std::string field;
    // Nine rows of nine cells, each row led by a line break, so that a script meets a plain board
    // instead of the one it was written for.
    for (int row = 0; row < 9; ++row) field += "\nooooooooo";
    for (const TipScript& script : TipFactory::scripts()) {
        SCOPED_TRACE(script.levelNum);
        // With 9999 to collect, the few moves of a lesson can't win the level and cut the lesson
        // short.
        start(join("level ", script.levelNum, " colours 1 2 3 4 goals 1:9999"), field);
        while (tips()->isTipOnTheLevel()) {
            const TipData& step = waitForTip();
            // Reckoned before the tip is followed. The bool adds 1 for a step with a move: from
            // move 2 the count has to reach 3, and without movingPoints it stays at 2.
            const int movesAfter = loc()->moves->moveNum + !step.movingPoints.empty();
            followTip();
            settle();
            // This has to be an ASSERT: after a mere EXPECT, a step that can't be done would keep
            // the loop going round on the same tip.
            ASSERT_NE(tips()->tipData(), &step);
            ASSERT_EQ(loc()->moves->moveNum, movesAfter);
        }
    }
}

PLAY_TEST(TipTest, ALessonThatNoLongerFitsIsOver) {
    // In each case one cell is replaced while the first step is on show, so that a step can't be
    // done any more. On level 7 the first step still works and puts the bomb in the hand; it is
    // the second that finds its place taken by a TileBomb2.
    const struct {
        const char* what;
        int level;
        Cell cell;
        int kind;
    } CASES[] = {
        {"No line", 1, {5, 2}, 7},
        {"A bomb where a line is promised", 1, {5, 2}, TileBomb1},
        {"No bomb to tap", 3, {3, 2}, 7},
        {"No place for the bomb in the hand", 7, {3, 4}, TileBomb2},
        {"Nothing for the mitten in the hand", 13, {6, 4}, TileBomb2},
    };
    for (const auto& [what, level, cell, kind] : CASES) {
        SCOPED_TRACE(what);
        game.startLevel(level);
        waitForTip();
        put(cell, kind);
        followTip();
        settle();
        expectFreePlay();
    }
}

PLAY_TEST(TipTest, ALessonWhoseMoveHasPassedIsOver) {
    game.startLevel(1);
    followTip();
    // Counts a move without any swap on the board, so the lesson has to notice from the counter
    // alone that its time is over.
    loc()->moves->onMove();
    settle();
    expectFreePlay();
}

PLAY_TEST(TipTest, ASnowmanStandsAboveTheShadowAndStaysAlive) {
    game.startLevel(51);
    waitForTip();
    const auto* place = dynamic_cast<SnowmanPlace*>(loc()->tileMatrix.getValue({2, 4}));
    const Ref<Group> snowman = dynamic_cast<Group*>(place->figure());
    // A movie without a clock isn't running. The check looks at the clock afresh on each call,
    // because moving the snowman from one layer to another could stop it.
    const auto isAlive = [&] { return dynamic_cast<Movie*>(snowman->childAt(0))->clock() != nullptr; };
    EXPECT_TRUE(loc()->layers->gameMenu->contains(snowman));
    EXPECT_TRUE(isAlive());
    tapAndWait("Skip");
    EXPECT_TRUE(loc()->layers->effect->contains(snowman));
    EXPECT_TRUE(isAlive());
}

PLAY_TEST(TipTest, ANewPlayerIsLedThroughTheFirstSevenLevels) {
    game.settle();
    game->tap("btn_play_main_menu");
    // Goes on until a level screen exists. The limit of 60 rounds, 3 seconds each, ends the test
    // after 180 seconds of game time if the story never gets there.
    for (int pages = 0; !screen(); ++pages) {
        ASSERT_LT(pages, 60) << "The story doesn't end";
        game.wait(3);
        // The button isn't in the tree at every moment, and the tap goes to a fixed point of the
        // screen, so the tree is asked first.
        if (game->tree().find("story_next_btn") != std::string::npos) game->tap(Point{768, 1000});
    }
    for (int level = 1; level <= 7; ++level) {
        SCOPED_TRACE(level);
        ASSERT_EQ(appData()->levelNum, level);
        // The script is dereferenced unchecked, so each of the levels 1 to 7 must have one.
        playScript(*TipFactory::scriptOf(level));
        loc()->moves->add(500);  // this player doesn't think
        while (!loc()->outcome.isDecided()) move();
        // Brings the moves down to a single one, whatever is left of the 500: with 480 left it
        // adds -479. Otherwise the win would have a long row of spare moves to deal with.
        loc()->moves->add(1 - loc()->moves->leftMoves());
        waitUntil(isOpen<CompleteDialog>, "the win");
        game.wait(4);
        EXPECT_EQ(appData()->maxDoneLevel(), level);
        if (level == 7) break;
        tapAndWait("Next");
        game.wait(1);
        tapAndWait("Play");
        game.settle();
    }
}

PLAY_TEST(TipTest, AStepAllowsNothingElse) {
    game.startLevel(14);
    // The tip's data is there before the step is shown. The first press of back falls into that
    // gap, where it must not pause the level either.
    waitUntil([] { return tips()->tipData(); }, "the step's delay");
    game->pressBack();
    ASSERT_FALSE(loc()->pause.isHeld());
    waitForTip();
    // Neither this swap, nor back, nor the tap may get through: the move count stays 0, the level
    // isn't paused and the boosters stay locked.
    swap({3, 2}, {4, 2});
    for (int press = 0; press < 3; ++press) game->pressBack();
    game->tap(Point{1430, 200});
    settle();
    EXPECT_EQ(loc()->moves->moveNum, 0);
    EXPECT_FALSE(loc()->pause.isHeld());
    EXPECT_TRUE(boosters()->lock.isHeld());

    const TaskPanel* goals = screen()->gameMenu()->taskPanel;
    // While the step is on show, the content of the fourth goal hangs under another parent than
    // the panel. Skip has to give it back to the panel without shifting it on the screen, so its
    // global position is noted beforehand.
    const Node* candles = goals->taskCells()[3]->content();
    const Point place = candles->localToGlobal({});
    EXPECT_NE(candles->parent(), goals->content());
    tapAndWait("Skip");
    EXPECT_EQ(candles->parent(), goals->content());
    EXPECT_EQ(candles->localToGlobal({}), place);
    EXPECT_EQ(loc()->statistics.skippedTipNum, 1);
    EXPECT_TRUE(boosters()->canTake());
    move();
    EXPECT_FALSE(tips()->tipData());
}

PLAY_TEST(TipTest, TheLessonsBoosterCanNeitherBeKeptNorPutBack) {
    const BoosterKind& bomb = BoosterKind::of(1);
    game.startLevel(7);
    waitForTip();
    // The lesson lends one bomb on top of those owned. Skip takes it back, so the count falls to
    // what the player owns.
    EXPECT_EQ(boosters()->usable(bomb), bomb.owned() + 1);
    tapAndWait("Skip");
    EXPECT_EQ(boosters()->usable(bomb), bomb.owned());

    game.startLevel(7);
    followTip();
    waitForTip();
    // A tap on the icon of the booster in the hand must not put it back, or the step that asks for
    // its target could never be done.
    game->tap(screen()->boosters()->icon(bomb)->content()->localToGlobal({}));
    EXPECT_EQ(boosters()->taken(), &bomb) << "The step has no way to skip it";
}

PLAY_TEST(TipTest, ACandyLevelHasNoLesson) {
    game.startLevel(41);
    game.show<LevelScreen>(true);
    game.wait(3);
    EXPECT_FALSE(tips()->isTipOnTheLevel());
    EXPECT_TRUE(boosters()->canTake());
}

}  // namespace
}  // namespace game

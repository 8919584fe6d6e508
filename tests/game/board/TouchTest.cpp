/*
 * Plays one small board with fingers and checks what comes of swipes, taps, boosters, lessons and
 * hints. touch() and tap() aim at a cell's place on the screen, so a gesture takes the way through
 * the display to the board, while swap and setOff name their cells directly. hasMoved() lets the
 * board settle before it reads the moves left, so it ends the play of a gesture and isn't a mere
 * look.
 */
#include "game/app/AppData.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/TileChanger.h"
#include "game/board/turn/TouchManager.h"
#include "tests/game/board/BoardTest.h"

namespace game {
namespace {

using testing::ElementsAre;

class TouchTest : public BoardTest {
protected:
    TouchTest() { start(BOARD); }

    // Swapping {1, 2} with {0, 2} makes a line of 1s. {0, 3} is a hole, {1, 0} is locked and {2,
    // 0} holds a bomb; the tests rely on these cells.
    static constexpr auto BOARD = "113. .... .... \n 2314 .... 1... \n *423 .... ....";

    static Point placeOf(Cell cell) { return board().toScreen(board().centerOf(cell)); }
    // The offset is measured on the screen from the centre of the cell, with y growing downwards.
    // The frame after each phase lets the game take it in before the next one comes.
    void touch(TouchPhase phase, Cell cell, Point by = {}, int finger = 0) {
        const Point place{placeOf(cell).x + by.x, placeOf(cell).y + by.y};
        global<Display>()->touches().touch(finger, phase, place);
        game.wait(1 / 60.0);
    }
    void tap(Cell cell) { game->tap(placeOf(cell)); }
    static Tile* selected() { return board().tileChanger->fSelectedTile(); }
    // The level names no number of moves, so the board starts with 30, and anything less means
    // that a move was counted.
    bool hasMoved() {
        settle();
        return movesLeft() < 30;
    }
    static std::vector<Cell> hinted() {
        std::vector<Cell> cells;
        for (const Tile* tile : board().hintManager->hinted()) cells.push_back(tile->cell);
        return cells;
    }
};

using enum TouchPhase;

TEST_F(TouchTest, ASwipeSwapsOnceItIsLongEnough) {
    touch(BEGAN, {1, 2});
    EXPECT_TRUE(at({1, 2})->content()->filter()) << "It lights up at once";
    // A way of 39 is too short and 41 is long enough; the swap comes while the finger is still
    // down.
    touch(MOVED, {1, 2}, {0, -39});
    EXPECT_FALSE(board().turn.isChangingProcess);
    touch(MOVED, {1, 2}, {0, -41});
    EXPECT_FALSE(at({1, 2})->content()->filter());
    EXPECT_TRUE(hasMoved());
}

TEST_F(TouchTest, AFingerWhoseEndNobodyToldKeepsNothingAfterAReturn) {
    touch(BEGAN, {1, 2}, {}, 1);
    game.goAway(1);
    touch(BEGAN, {1, 2}, {}, 2);
    touch(MOVED, {1, 2}, {0, -50}, 2);
    EXPECT_TRUE(hasMoved());
}

TEST_F(TouchTest, ASwipeIntoAHoleMayStillTurn) {
    touch(BEGAN, {0, 2});
    // To the right of {0, 2} there is only a hole, so this swipe swaps nothing, yet it doesn't use
    // the touch up: the way down still counts.
    touch(MOVED, {0, 2}, {90, 0});
    touch(MOVED, {0, 2}, {0, 500});
    EXPECT_TRUE(hasMoved());
}

TEST_F(TouchTest, TheDiagonalsBelongToOneSide) {
    using enum Direction;
    // The borders aren't all at 45 degrees: {-56, 83} lies 34 degrees from straight down and is
    // DOWN, {-59, 81} lies 36 degrees from it and is LEFT.
    for (const auto& [to, direction] : {std::pair{Point{-9, -9}, LEFT},
                                        {{9, -9}, UP},
                                        {{9, 9}, RIGHT},
                                        {{-9, 9}, LEFT},
                                        {{-56, 83}, DOWN},
                                        {{-59, 81}, LEFT},
                                        {{0, 9}, DOWN},
                                        {{-9, 0}, LEFT}})
        EXPECT_EQ(TouchManager::directionOf({}, to), direction) << to.x << " " << to.y;
}

TEST_F(TouchTest, TapsSelectLetGoAndSwap) {
    // {2, 2} isn't next to {0, 0}, so it takes the selection over; {1, 0} is locked, so a tap
    // there only lets go.
    const struct {
        Cell tapped;
        bool isSelected;
    } TAPS[] = {{{0, 0}, true}, {{0, 0}, false}, {{0, 0}, true},
                {{2, 2}, true}, {{1, 0}, false}, {{1, 2}, true}};
    for (const auto& [cell, isSelected] : TAPS) {
        tap(cell);
        EXPECT_EQ(selected(), isSelected ? at(cell) : nullptr);
        for (const Tile* tile : board().tileMatrix.tiles()) EXPECT_FALSE(tile->content()->filter());
    }
    touch(BEGAN, {0, 2});
    EXPECT_FALSE(board().turn.isChangingProcess) << "The release decides";
    touch(ENDED, {0, 2});
    EXPECT_TRUE(hasMoved());
    EXPECT_FALSE(selected());
}

TEST_F(TouchTest, ATouchThatTheSystemTakesAwaySwapsNothing) {
    tap({1, 2});
    touch(BEGAN, {0, 2});
    global<Display>()->touches().cancelAll();
    EXPECT_FALSE(hasMoved());
    EXPECT_FALSE(at({0, 2})->content()->filter());
    EXPECT_FALSE(selected()) << "The next tap swaps nothing either";
}

TEST_F(TouchTest, ASecondTouchSetsABombOff) {
    tap({2, 0});
    game.wait(3);
    touch(BEGAN, {2, 0});
    EXPECT_TRUE(hasMoved());
    ASSERT_EQ(board().statistics.explodedBombs.size(), 1u);
    EXPECT_EQ(board().statistics.explodedBombs[0].moveNum, 1);
}

TEST_F(TouchTest, ATouchThatBeganOnABusyBoardSwapsNothing) {
    tap({1, 2});
    // Beginning on a busy board spoils the whole touch, even though the board is free again before
    // the finger moves.
    board().turn.isFallingProcess = true;
    touch(BEGAN, {2, 3});
    board().turn.isFallingProcess = false;
    touch(MOVED, {2, 3}, {0, -300});
    touch(ENDED, {2, 3}, {0, -300});
    EXPECT_FALSE(board().turn.isChangingProcess);
}

TEST_F(TouchTest, ASecondFingerChangesNothing) {
    touch(BEGAN, {1, 2});
    touch(BEGAN, {2, 2}, {}, 1);
    touch(MOVED, {2, 2}, {90, 0}, 1);
    touch(MOVED, {1, 2}, {0, -90});
    EXPECT_TRUE(hasMoved());
}

TEST_F(TouchTest, ABoosterInTheHandGetsTheCell) {
    std::vector<Cell> targets;
    board().target = always([&](Cell cell) { targets.push_back(cell); });
    game->drag(placeOf({1, 2}), placeOf({0, 2}), 0.1);
    EXPECT_THAT(targets, ElementsAre(Cell{1, 2}));
    EXPECT_FALSE(hasMoved());
    EXPECT_FALSE(selected());
}

TEST_F(TouchTest, ALessonAllowsOnlyItsMove) {
    int told = 0;
    // The moves left are added up, so a second signal would nearly double the sum, and one sent
    // after the move was counted would give 29.
    board().lessonMoveEvent.addListener(always([&] { told += movesLeft(); }));
    board().lesson = LessonStep{.movePoints = {{2, 0}}};
    EXPECT_FALSE(swap({1, 2}, {0, 2}));
    board().lesson = LessonStep{.movePoints = {{0, 2}, {1, 2}}};
    EXPECT_FALSE(setOff({2, 0}));
    EXPECT_FALSE(swap({1, 2}, {1, 3}));
    EXPECT_TRUE(swap({1, 2}, {0, 2}));
    EXPECT_EQ(told, 30) << "Once, before the move is counted";
}

TEST_F(TouchTest, AHintComesAfterItsTimeAndGoesWithTheMove) {
    const auto setHintTime = [](int seconds) {
        appData()->hintTime = seconds;
        appData()->hintsAreChanged.dispatch();
    };
    board().lesson.reset();
    setHintTime(2);
    game.wait(1.9);
    EXPECT_THAT(hinted(), ElementsAre());
    game.wait(0.2);
    EXPECT_THAT(hinted(), ElementsAre(Cell{1, 2}, Cell{0, 2}));
    swap({1, 2}, {1, 3});
    EXPECT_EQ(hinted().size(), 2u) << "That was no move";
    double largest = 0;
    for (int look = 0; look < 20; ++look) {
        game.wait(0.05);
        largest = std::max(largest, at({1, 2})->content()->scale());
    }
    EXPECT_NEAR(largest, 1.1, 0.03) << "The piece that was moved pulses on";

    setHintTime(-1);
    game.wait(10);
    EXPECT_THAT(hinted(), ElementsAre());
    EXPECT_EQ(at({1, 2})->content()->scale(), 1);

    board().lesson = LessonStep{.movePoints = {{2, 0}}, .delay = 3};
    // The time was -1 already; what this call adds is the event, sent after the lesson is set. The
    // lesson's piece is hinted in spite of that time.
    setHintTime(-1);
    game.wait(1.1);
    EXPECT_THAT(hinted(), ElementsAre(Cell{2, 0}));
    board().setOff({2, 0});
    EXPECT_THAT(hinted(), ElementsAre());
}

}  // namespace
}  // namespace game

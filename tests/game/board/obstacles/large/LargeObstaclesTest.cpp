/*
 * Plays small boards written as text and checks how socks, baskets, garlands, pies, snowmen, snow
 * machines and firecrackers answer to lines and blasts. A level starts from such a grid, then a
 * swap makes a line of three or chosen cells are hit directly, and the test reads counters,
 * collected goals and the board's text. Hits made before the next fall form one wave, and many
 * expected numbers rest on that. The snow machine tests rebuild the same line again and again, so
 * that moves can be counted.
 */
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/large/ApplePieTile.h"
#include "game/board/obstacles/large/GarlandTile.h"
#include "game/board/obstacles/large/PropagatorTile.h"
#include "game/board/obstacles/large/SnowmanPlace.h"
#include "game/board/turn/TileManager.h"
#include "tests/game/board/BoardTest.h"

namespace game {
namespace {

/// The bomb that lies apart on these boards is a move, so that they are never shuffled.
class LargeObstacles : public BoardTest {
protected:
    /// With a goal that keeps the level from being won.
    void open(std::string_view grids, std::string_view goals = "") {
        start(join("goals 4:99 ", goals, "\n", grids));
    }
    template <typename Piece>
    static Piece& the(Cell cell) {
        // A piece of another kind in the cell makes the cast throw, so a misplaced letter in a
        // grid fails the test instead of giving a wrong count.
        return dynamic_cast<Piece&>(*at(cell));
    }
    static int leftAt(Cell cell) { return the<CountedTile>(cell).leftCount(); }

    /// All in one wave.
    void blast(std::initializer_list<Cell> cells, MatchType type = MatchType::BY_BOMB1) {
        // The cell is looked up anew for each hit, so a cell named twice gets its second hit on
        // whatever stands there by then. The falling check comes after the last hit, which keeps
        // them in one wave.
        for (Cell cell : cells) board().actionHandler->hit(at(cell), {type});
        board().tileManager->checkOnStartFalling();
        settle();
    }
    /// A move whose line touches nothing: the row must begin with 1121.
    void moveIn(int row) { ASSERT_TRUE(swap({row, 3}, {row, 2})); }
};

// A plain line of three scores 45. With a fitting container at its side the three pieces go in, 9
// becomes 6 and the score stays 0. The sock at {1, 3} meets the line's end {0, 2} only diagonally
// and keeps its 9.
TEST_F(LargeObstacles, ALineBesideAContainerFliesInInsteadOfScoring) {
    struct Case {
        const char *what, *board;
        Cell container;
        int left, score;
    };
    for (const Case& row : std::initializer_list<Case>{
             {"above a sock", "11213.* \n S3232..", {1, 0}, 6, 0},
             {"beside a big sock's lower row", "11213.* \n 3TT32.. \n 2TT23..", {1, 1}, 15, 0},
             {"above a tall sock's second column", "11213.* \n 32UU2.. \n 23UU3.. \n 32UU2..", {1, 2}, 24, 0},
             {"only at a corner", "11213.* \n 323S2..", {1, 3}, 9, 45},
             {"bows for the basket", "77273.* \n B3232..", {1, 0}, 6, 0},
             {"nothing else for the basket", "11213.* \n B3232..", {1, 0}, 9, 45},
             {"no cups", "99293.* \n S3232..", {1, 0}, 9, 45}}) {
        SCOPED_TRACE(row.what);
        open(row.board);
        moveIn(0);
        EXPECT_EQ(leftAt(row.container), row.left);
        EXPECT_EQ(score(), row.score);
    }
}

// The 7 moved up completes a line of five. The sock under column 0 and the basket under column 3
// both go from 9 to 4: the pieces are counted in full for each, not shared out.
TEST_F(LargeObstacles, EachContainerGetsAllOfALineAndNoBombIsMade) {
    open("77277.* \n S37B2..");
    swap({1, 2}, {0, 2});
    EXPECT_EQ(leftAt({1, 0}), 4);
    EXPECT_EQ(leftAt({1, 3}), 4);
    for (int column = 0; column < 5; ++column) EXPECT_FALSE(isBomb(at({0, column})->tileNum));
}

// The cells hit are the upper and the left neighbour of a container with one place left. Two
// batches come for that place, yet the goal must count one container.
TEST_F(LargeObstacles, AFullContainerLeavesAndCountsOnceHoweverManyBatchesCome) {
    for (const auto& [grids, goal] : {std::pair{"373.* \n 7B2.. \n B = basket 1", TileBasket},
                                      std::pair{"373.* \n 7TT.. \n 2TT.. \n T = bigSock 1", TileSock1}}) {
        open(grids);
        blast({{0, 1}, {1, 0}});
        EXPECT_EQ(collected(goal), 1);
        // One of the two counters belongs to a container that is not on this board, so the sum
        // works for both cases.
        EXPECT_EQ(board().hits.sock.grabbed + board().hits.basket.grabbed, 1);
        EXPECT_TRUE(isColor(at({1, 1})->tileNum) && isColor(at({1, 2})->tileNum)) << text();
    }
}

// The third grid puts a lock on {0, 0}. That piece stays, so the sock below it keeps 9, while the
// sock beside it receives the other two and shows 7.
TEST_F(LargeObstacles, ALockedPieceOfASwallowedLineOnlyLosesItsLock) {
    open(
        "11213.*  .......  1...... \n"
        "SS232..  .......  .......");
    moveIn(0);
    EXPECT_EQ(at({0, 0})->tileNum, 1);
    EXPECT_EQ(at({0, 0})->lockNum(), 0);
    EXPECT_EQ(leftAt({1, 0}), 9);
    EXPECT_EQ(leftAt({1, 1}), 7);
}

// The line also runs above a firecracker open to it and above a minion. Both would be hit by a
// plain line, but the sock takes the pieces first.
TEST_F(LargeObstacles, ASwallowedLineHitsNothingElse) {
    open("11213.* \n S^x32.. \n Mm323..");
    moveIn(0);
    EXPECT_EQ(board().hits.firecracker.grabbed, 0);
    EXPECT_EQ(at({1, 2})->tileNum, TileMinion);
}

TEST_F(LargeObstacles, AGarlandIsPulledByLinesOfItsColourOnly) {
    // The index is the garland's number and the value the one colour that pulls it; garland 4 has
    // no entry because any of the five colours will do.
    constexpr int PULLING[] = {5, 4, 2, 3};
    for (int garland = 0; garland <= 4; ++garland)
        for (int color = 1; color <= 5; ++color) {
            // The 6 is the odd piece of the row, as it differs from each colour tried.
            open(join(color, color, 6, color, ".* \n Grrr.. \n G = garland ", garland));
            moveIn(0);
            const bool isPulled = garland == 4 || PULLING[garland] == color;
            EXPECT_EQ(the<GarlandHeadTile>({1, 0}).rope().size(), isPulled ? 2u : 3u) << garland << color;
        }
}

// Head and both tails are hit in one wave, but only the far end {2, 1} goes. The next wave takes
// the other tail, and the head can be collected only once its rope is gone.
TEST_F(LargeObstacles, AGarlandTakesOneHitAWaveFromItsFarEndAndGoesLast) {
    open("123.* \n Gr2.. \n 3d1.. \n G = garland 0", "garlands");
    blast({{1, 0}, {1, 1}, {2, 1}});
    EXPECT_TRUE(looksLike("ooo.* \n Gro.. \n ooo.. \n G = garland 0"));
    EXPECT_TRUE(isColor(at({2, 1})->tileNum));
    blast({{1, 0}});
    EXPECT_EQ(collected(TileGarlandHead), 0);
    blast({{1, 0}, {1, 0}});
    EXPECT_EQ(collected(TileGarlandHead), 1);
    EXPECT_TRUE(isColor(at({1, 0})->tileNum));
    // Six hits were made in three waves, and the counter follows the waves: two tails and the
    // head.
    EXPECT_EQ(board().hits.garland.goal, 3);
    EXPECT_EQ(board().hits.garland.grabbed, 3);
}

/// The names of a garland's movies are put together: only here would a missing one be found.
TEST_F(LargeObstacles, AGarlandOfEveryColourIsWoundUpRoundAllItsTurns) {
    for (int color = 0; color <= 4; ++color) {
        open(join("Grrr.* \n llld.. \n drrr.. \n G = garland ", color), "garlands");
        // The rope has 11 tails, so the twelfth blast takes the head. They must be separate
        // blasts, since one wave shortens the garland only once.
        for (int hits = 0; hits < 12; ++hits) blast({{0, 0}});
        EXPECT_EQ(collected(TileGarlandHead), 1);
    }
}

// The line covers columns 0 to 2. A pie in columns 0 and 1 borders two of its cells, one in
// columns 2 and 3 a single cell, and one in columns 3 and 4 none.
TEST_F(LargeObstacles, APieLosesASliceForEachCellOfALineAlongIt) {
    for (const auto& [grids, slices] :
         {std::pair{"11213.* \n PP232.. \n PP323..", 2}, std::pair{"11213.* \n 32PP2.. \n 23PP3..", 1},
          std::pair{"11213.* \n 323PP.. \n 232PP..", 0}}) {
        open(grids, "pie");
        moveIn(0);
        EXPECT_EQ(collected(TileApplePie), slices) << grids;
    }
}

// A pie has eight slices. Five hits of one kind in a wave take 4, two more leave 2, and the last
// three hits can take only those 2.
TEST_F(LargeObstacles, APieGivesFourSlicesToOneKindOfBlastAndNeverMoreThanItHas) {
    open("123.* \n PP2.. \n PP1..", "pie");
    blast({{1, 0}, {1, 1}, {2, 0}, {2, 1}, {1, 0}});
    EXPECT_EQ(collected(TileApplePie), 4);
    blast({{1, 0}, {1, 1}});
    EXPECT_EQ(the<ApplePieTile>({1, 0}).piecesAmount(), 2);
    blast({{1, 0}, {1, 1}, {2, 0}});
    EXPECT_EQ(collected(TileApplePie), 8);
    for (Cell cell : {Cell{1, 0}, {1, 1}, {2, 0}, {2, 1}}) EXPECT_TRUE(isColor(at(cell)->tileNum));
}

// He starts with 3. The line costs him one and he jumps from {1, 0} to {1, 1}; the next wave sends
// him back with 1 left, and the third catches him.
TEST_F(LargeObstacles, ASnowmanTakesOneHitAWaveAndJumpsOnUntilHeIsCaught) {
    open("11213.* \n Mm232..");
    moveIn(0);  // the line touches his new place too
    EXPECT_TRUE(looksLike("ooooo.* \n mMooo.. \n M = snowman 2"));
    // The second cell is the place he jumps to after the first hit, so a count of 1 shows that he
    // is not struck again there.
    blast({{1, 1}, {1, 0}});
    EXPECT_EQ(leftAt({1, 0}), 1);
    EXPECT_EQ(collected(TileSnowmanPlace), 0);
    blast({{1, 0}});
    EXPECT_TRUE(looksLike("ooooo.* \n mmooo.."));
    EXPECT_EQ(collected(TileSnowmanPlace), 1);
    EXPECT_FALSE(at({1, 0})->canTakeMitten());
}

// Both places are taken, so there is no free one to jump to. The hit still lowers his count from 3
// to 2 and leaves his neighbour at 3.
TEST_F(LargeObstacles, ASnowmanWithNowhereToGoStaysAndCountsTheHit) {
    open("MM.*");
    blast({{0, 0}});
    EXPECT_EQ(leftAt({0, 0}), 2);
    EXPECT_EQ(leftAt({0, 1}), 3);
}

// Both kinds of bomb must give the same numbers on this board. The sock at {3, 2} keeps its full
// 9, because a bomb puts nothing into it.
TEST_F(LargeObstacles, BombsStrikeAllOfThemButContainers) {
    for (const char* bomb : {"*", "+"}) {
        open(join("..Gr.* \n PP", bomb, "M.. \n PP<m.. \n ..S..."), "pie");
        ASSERT_TRUE(setOff({1, 2}));
        EXPECT_EQ(collected(TileApplePie), 2) << bomb;
        EXPECT_EQ(board().hits.garland.grabbed, 1);
        EXPECT_EQ(board().hits.snowman.grabbed, 1);
        EXPECT_EQ(board().hits.firecracker.grabbed, 1);
        EXPECT_EQ(leftAt({3, 2}), 9);
    }
}

/// A snow machine under a row in which there is always a move.
class SnowMachine : public LargeObstacles {
protected:
    void openWith(std::string_view rows) { open(join("1121.* \n ...... \n", rows)); }
    // The four cells are set back to 1121 before each move, as the last line took three of them
    // and what fell in may not make a line.
    void move(int times = 1) {
        while (times-- > 0) {
            for (int column = 0; column < 4; ++column)
                board().tileManager->forceChangeTile(at({0, column}), column == 2 ? 2 : 1);
            moveIn(0);
        }
    }
    // Counts the minions by their letter in the board's text.
    static int minions() { return static_cast<int>(std::ranges::count(text(), 'x')); }
};

// The machine stands at {3, 1}, for openWith() puts two rows on top. The V at {2, 0} and the
// empty-looking {3, 2} are passed over, while the bomb at {2, 1} is turned like a plain piece.
// With six turned, a further move adds nothing.
TEST_F(SnowMachine, TurnsItsNeighboursClockwiseFromTheLeft) {
    openWith("V*3... \n 2Q.... \n 312...");
    for (Cell next : {Cell{3, 0}, {2, 1}, {2, 2}, {4, 2}, {4, 1}, {4, 0}}) {
        EXPECT_NE(at(next)->tileNum, TileMinion);
        move();
        EXPECT_EQ(at(next)->tileNum, TileMinion) << text();
    }
    move();
    EXPECT_EQ(minions(), 6);
}

// The second hit starts the rest anew: counted from the first, the third move would already have
// made a minion.
TEST_F(SnowMachine, SleepsThroughTwoMovesAfterItsLastHit) {
    openWith("2Q3...");
    const auto poke = [] { at({2, 1})->onHit({*std::make_unique<MatchData>(), {}, Direction::ALL}); };
    poke();
    move();
    poke();
    move(2);
    EXPECT_EQ(minions(), 0);
    move();
    EXPECT_EQ(minions(), 1);
}

// The line in row 3 lies right above the machine and hits it. That move is the first of the two it
// sleeps through, so the next gives nothing and the one after gives a minion. Counted twice, it
// would wake a move early.
TEST_F(SnowMachine, CountsAMoveOnceThoughNothingFallsAfterIt) {
    openWith("ZZZZ.. \n 1121.. \n Q..... \n 3.....");
    moveIn(3);
    move();
    EXPECT_EQ(minions(), 0);
    move();
    EXPECT_EQ(minions(), 1);
}

// All moves but one are spent first, so the move after the mitten loses the level. Only a real
// move after the continue may add a minion, not the waiting.
TEST_F(SnowMachine, WakesAfterAContinueThoughABoosterWasUsedBefore) {
    openWith("2Q3... \n ...... \n 4.....");
    while (movesLeft() > 1) board().moves->onMove();
    ASSERT_TRUE(board().strikeWithMitten({4, 0}));
    settle();
    move();
    const int before = minions();
    ASSERT_TRUE(board().outcome.isPreDefeated);
    board().continueLevel({}, nullptr);
    wait(4);
    EXPECT_EQ(minions(), before) << "A continue is no move";
    move();
    EXPECT_EQ(minions(), before + 1);
}

// The minion at {1, 2} lies under the line's end, so the second line removes it. The machine makes
// no new one in that same move, and goes on with the next.
TEST_F(SnowMachine, RestsAfterAMoveWhoseLineTookItsMinion) {
    open("11213.* \n 323.... \n ...Q... ");
    moveIn(0);
    ASSERT_EQ(at({1, 2})->tileNum, TileMinion);
    for (int column = 0; column < 4; ++column)
        board().tileManager->forceChangeTile(at({0, column}), column == 2 ? 2 : 1);
    moveIn(0);
    EXPECT_EQ(minions(), 0);
    move();
    EXPECT_EQ(minions(), 1);
}

// The bubbled 3 is the one piece both machines can reach, so they shoot at it together. One minion
// appears, and the bubble returns to its spawner once, without counting as collected.
TEST_F(SnowMachine, TwoShotsAtOneBubbleGiveItBackOnce) {
    open(
        "1121.*  ......  ...... \n"
        "......  ......  ...... \n"
        "Q3Q...  .c....  .b....");
    const int toCome = board().spawners.bubble.leftAdditionCount;
    move();
    EXPECT_TRUE(looksLike("oooo.* \n ...... \n QxQ..."));
    EXPECT_EQ(the<MinionTile>({2, 1}).propagator.get(), at({2, 2}));
    const Spawner& bubbles = board().spawners.bubble;
    EXPECT_EQ(bubbles.onStageCount, 0);
    EXPECT_EQ(bubbles.leftAdditionCount, toCome + 1);
    EXPECT_EQ(collected(TileBubble), 0);
}

// The setting alone changes nothing at the start. When asked, the machine turns its three plain
// neighbours and leaves the V.
TEST_F(SnowMachine, HasMinionsFromTheStartOnlyWhenAPlayTestAsks) {
    openWith("2Q3... \n 3V.... \n Q = propagator 1");
    EXPECT_EQ(minions(), 0);
    the<PropagatorTile>({2, 1}).createStartMinions();
    EXPECT_EQ(minions(), 3);
}

// Two hits in one wave, but the goal rises by one and no score is given.
TEST_F(LargeObstacles, AMinionCountsOnceForItsGoalAndTheMittenLeavesItsMark) {
    open("x.*", "38:5");
    blast({{0, 0}, {0, 0}}, MatchType::BY_MITTEN);
    EXPECT_EQ(collected(TileMinion), 1);
    EXPECT_EQ(score(), 0);
    EXPECT_TRUE(board().turn.wasRemovedMinionByMitten);
}

// A line is laid above, below, right and left of the rocket in turn. The count is 1 only where the
// sign points at the line, and 0 otherwise.
TEST_F(LargeObstacles, ALineLightsAFirecrackerOnlyFromItsOpenSide) {
    for (char sign : std::string_view("<^>v")) {
        const std::string rocket(1, sign);
        const auto hitsOf = [this](const std::string& grids, Cell from, Cell to) {
            open(grids);
            EXPECT_TRUE(swap(from, to)) << grids;
            return board().hits.firecracker.grabbed;
        };
        EXPECT_EQ(hitsOf("1121.* \n" + rocket + ".....", {0, 3}, {0, 2}), sign == '^');
        EXPECT_EQ(hitsOf(rocket + "....* \n 1121..", {1, 3}, {1, 2}), sign == 'v');
        EXPECT_EQ(hitsOf(rocket + "1121.*", {0, 4}, {0, 3}), sign == '>');
        EXPECT_EQ(hitsOf("1211" + rocket + ".*", {0, 0}, {0, 1}), sign == '<');
    }
}

// One hit comes alone, then three in one wave. The second of those launches it, and the last is
// not counted, so the total stays 3. The 1 above then falls into its place.
TEST_F(LargeObstacles, TheThirdHitLaunchesAFirecrackerAlsoWithinOneWave) {
    open("12.* \n <3..");
    blast({{1, 0}});
    EXPECT_EQ(collected(TileFirecracker1), 0);
    blast({{1, 0}, {1, 0}, {1, 0}});
    EXPECT_EQ(collected(TileFirecracker1), 1);
    EXPECT_EQ(board().hits.firecracker.grabbed, 3);
    EXPECT_TRUE(looksLike("oo.* \n 13.."));
}

}  // namespace
}  // namespace game

/*
 * Plays short games to their end and checks which signals the board sends, in what order and how
 * often. startListening lays a level, hangs listeners on four of the board's events and lets the
 * board settle. What they hear goes into told as words, and the tests compare the list as a whole,
 * so an extra or repeated signal fails too. The last tests cover the pause and what remains once a
 * board is destroyed.
 */
#include "game/board/Engine.h"
#include "game/board/turn/PossibleMoves.h"
#include "tests/game/board/BoardTest.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

using testing::ElementsAre;

class OutcomeTest : public BoardTest {
protected:
    // told outlives the boards, so a test that starts several needs it emptied for each. The
    // listeners go on before settle(), because a shuffle or a defeat may come while the new board
    // is still settling.
    void startListening(std::string_view text) {
        lay(levels::readLevel(text));
        told.clear();
        for (const auto& [signal, word] : {std::pair{&board().preCompletedEvent, "met"},
                                           {&board().preDefeatedEvent, "out of moves"},
                                           {&board().defeatEvent, "lost"},
                                           {&board().shufflingDoneEvent, "shuffled"}})
            signal->addListener(always([this, word = word] { told.push_back(word); }));
        settle();
    }

    std::vector<std::string> told;
};

TEST_F(OutcomeTest, TheLastMoveWinsOrLoses) {
    // The swap turns 113 over 231 into 111 over 233 and so clears three 1s: enough for 1:3, one
    // short for 1:4, and no 2 for 2:1. A win on the first of 5 moves leaves 4.
    const struct {
        const char *level, *outcome;
        int movesAtWin;
    } CASES[] = {{"level 1 moves 1 goals 1:3 \n 113 \n 231", "met", 0},
                 {"level 1 moves 1 goals 1:4 \n 113 \n 231", "out of moves", 0},
                 {"level 1 moves 1 goals 1:3 2:1 \n 113 \n 231", "out of moves", 0},
                 {"level 1 moves 5 goals snow \n 113 11. \n 231 ...", "met", 4},
                 {"level 1 moves 5 goals ice \n 113 ... 1.. \n 231 ... ...", "met", 4},
                 {"level 1 moves 5 \n 113 .c. b.. \n 231 ... ...", "met", 4}};
    for (const auto& [level, outcome, movesAtWin] : CASES) {
        SCOPED_TRACE(level);
        startListening(level);
        swap({1, 2}, {0, 2});
        wait(3);
        EXPECT_THAT(told, ElementsAre(outcome));
        EXPECT_EQ(board().moves->leftMovesAfterWinMove, movesAtWin);
        EXPECT_FALSE(board().swap({1, 0}, {1, 1}));
    }
}

TEST_F(OutcomeTest, ATurnInWhichNothingFallsEndsOnlyOnce) {
    // Locks hold the first two pieces of the line, and the generator under the third gives a
    // bubble instead of letting the piece go, so no fall follows the match.
    startListening("level 1 moves 1 \n 113 ..g 22. \n 231 ... ...");
    board().turnFinishedEvent.addListener(always([this] { told.push_back("finished"); }));
    swap({1, 2}, {0, 2});
    wait(1);
    board().defeat();
    board().defeat();
    EXPECT_THAT(told, ElementsAre("out of moves", "finished", "lost"));
}

TEST_F(OutcomeTest, ABoardWithoutAMoveIsShuffled) {
    mayShuffle = true;
    for (seed = 1; seed < 6; ++seed) {
        startListening("1234 .... 1... \n 3412 .... .... \n 1234 .... .... \n 3402 .... ....");
        EXPECT_THAT(told, ElementsAre("shuffled"));
        EXPECT_EQ(board().statistics.shuffleCount, 1);
        EXPECT_TRUE(board().isWaitingForPlayer());
        EXPECT_FALSE(findPossibleMoves(board().tileMatrix).empty());
        EXPECT_EQ(at({0, 0})->lockNum(), 1);
        EXPECT_EQ(at({3, 2})->tileNum, TileEmpty);
        // A shuffle moves the pieces and makes none: the four 3s of the level are still four,
        // while the lock and the empty cell keep their places.
        EXPECT_EQ(std::ranges::count(text(), '3'), 4);
        wait(1);
        EXPECT_EQ(score(), 0) << "No line stands";
        for (const Tile* tile : board().tileMatrix.tiles()) EXPECT_EQ(tile->content()->scale(), 1);
    }
    startListening("12");
    EXPECT_THAT(told, ElementsAre("lost"));
    EXPECT_TRUE(board().outcome.noPossibleMoves);
}

TEST_F(OutcomeTest, NoMovesAreSoldForABoardThatCanHaveNone) {
    mayShuffle = true;
    startListening("level 1 moves 1 goals 1:9 \n 113 \n 231");
    swap({1, 2}, {0, 2});
    wait(3);
    EXPECT_THAT(told, ElementsAre("lost"));
    startListening("level 1 moves 1 goals 1:9 \n 1134 \n 2314 \n 2353 \n 3424");
    swap({1, 2}, {0, 2});
    wait(3);
    EXPECT_THAT(told, ElementsAre("out of moves"));
}

TEST_F(OutcomeTest, APauseHoldsEverythingUntilTheLastHolderGoes) {
    start("113 \n 231");
    board().swap({1, 2}, {0, 2});
    // The move has already begun, and releasing one of the two holds mustn't let it go on.
    Hold menu = board().pause.hold(), shop = board().pause.hold();
    menu.release();
    game.wait(2);
    wait(2);
    EXPECT_EQ(score(), 0);
    EXPECT_FALSE(board().engine->isRunning());
    shop.release();
    game.wait(2);
    EXPECT_EQ(score(), 45);
}

TEST_F(OutcomeTest, NothingOutlivesItsBoardOrSpeaksAfterIt) {
    const auto playAndLeave = [&](double seconds) {
        startListening("level 1 goals 1:3 \n 1131 2g.. b... \n 2312 .... ..1.");
        board().swap({0, 3}, {0, 2});
        wait(seconds);
        told.clear();
        GameLocation::destroyInstance();
        game.wait(3);
        EXPECT_THAT(told, ElementsAre());
        EXPECT_FALSE(loc());
        return livingObjects();
    };
    // The first run plays for 3 seconds and gives the count that the runs broken off earlier must
    // match, so objects that outlive the boards anyway don't disturb the comparison.
    const auto before = playAndLeave(3);
    for (const double seconds : {0.1, 0.4, 0.9, 1.3}) EXPECT_EQ(playAndLeave(seconds), before) << seconds;
}

}  // namespace
}  // namespace game

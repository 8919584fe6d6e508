#pragma once
#include <gmock/gmock.h>

#include "game/board/GameLocation.h"
#include "tests/support/TestGame.h"

namespace game {

/// A board from a text (tools/levels/LevelText.h), on an empty screen. Only the board's own time runs, and
/// only when the test says so:
///     start("113 \n 231");
///     swap({1, 2}, {0, 2});
///     EXPECT_TRUE(looksLike("ooo \n 233"));
///     EXPECT_EQ(score(), 45);
/// A level without goals gets one that is never met. The whole test runs inside the game: `loc()` works.
class BoardTest : public testing::Test {
protected:
    BoardTest();
    ~BoardTest() override;

    // For the next `start`.
    bool hasShow = true, isCardEvent = false;
    uint64_t seed = 1;
    /// New pieces at the top have these colours first, and then 5, 6 and 7 in an order that seldom makes
    /// lines.
    std::vector<int> falling;
    bool isRefillRandom = false;
    /// A small board soon has no move, and would be shuffled or lost. Unless this is set, it is left as it
    /// is.
    bool mayShuffle = false;

    /// Ends the board before, if any, and waits until this one has settled.
    GameLocation& start(std::string_view text);
    GameLocation& start(LevelData level);
    /// The same without waiting.
    GameLocation& lay(LevelData level);

    static GameLocation& board() { return *loc(); }
    static Tile* at(Cell cell) { return board().tileMatrix.getValue(cell); }
    static int score() { return board().levelScore(); }
    static int movesLeft() { return board().moves->leftMoves(); }
    /// For the goal of that kind; -1 without one.
    static int collected(int kind);

    // Each settles, and tells whether the act was begun.
    bool swap(Cell from, Cell to);
    bool setOff(Cell bomb);
    /// As a bomb or the mitten would.
    void hit(Cell cell, MatchType type = MatchType::BY_BOMB1);

    void wait(double seconds);
    /// Until nothing moves or flies. Fails when that never comes.
    void settle();
    static bool isStill();

    /// The board as it stands now, as a level's grids.
    static std::string text();
    /// Compares it with such a text, where "o" passes for any piece.
    static testing::AssertionResult looksLike(std::string_view expected);

    TestGame game;

private:
    std::optional<Context::Entry> _inGame;
};

}  // namespace game

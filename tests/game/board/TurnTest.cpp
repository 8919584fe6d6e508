#include "tests/game/board/BoardTest.h"

namespace game {
namespace {

using TurnTest = BoardTest;

TEST_F(TurnTest, ASwapClearsItsLine) {
    start("113 \n 231");
    EXPECT_TRUE(swap({1, 2}, {0, 2}));
    EXPECT_TRUE(looksLike("567 \n 233"));
    EXPECT_EQ(score(), 45);
    EXPECT_EQ(movesLeft(), 29);
}

}  // namespace
}  // namespace game

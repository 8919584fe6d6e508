#include "game/levels/booking/GamePlayProgress.h"
#include "game/levels/booking/LevelReport.h"
#include "tests/game/levels/booking/BookingTest.h"

namespace game {
namespace {

using LevelReportTest = BookingTest;

std::pair<int, int> pairOf(GoalGrabbed progress) { return {progress.grabbed, progress.goal}; }

// The swap makes a line of bows, which never fall here.
constexpr std::string_view BOARD = R"(level 20 colours 1 2 3 4 5 6 goals 7:2 snow
    7757.o  pp....
    CIW..*  pp....
    ....oo  ......)";

TEST_F(LevelReportTest, ALossTellsTheHitsOnObstaclesToo) {
    begin(20, BOARD);
    swap({0, 2}, {0, 3});
    game.play([] {
        using Report = std::vector<GoalExecution>;
        EXPECT_EQ(getGoalsExecution(false), (Report{{TileBaseBow, 3, 2}, {TileBackSnowTask, 2, 4}}));
        EXPECT_EQ(getGoalsExecution(true, true), (Report{{TileBaseBow, 3, 2},
                                                         {TileCandle, 1, 1},
                                                         {TileBackSnowTask, 2, 4},
                                                         {TileGift, 2, 4},
                                                         {TileBag, 1, 3}}));
        EXPECT_EQ(calculateFUUUFactor(), 60) << "Of 2 bows, a candle, 4 layers over the gift and 3 hits";
    });
}

TEST_F(LevelReportTest, ProgressIsMeasuredAgainstWhatStoodInTheWayAtTheStart) {
    begin(20, BOARD);
    const GamePlayProgress progress = game.play([] { return GamePlayProgress(); });
    swap({0, 2}, {0, 3});
    game.play([&] {
        EXPECT_EQ(pairOf(progress.calculateSimpleElementsProgress()), std::pair(2, 2));
        EXPECT_EQ(pairOf(progress.calculateObstacleGroupOneElementsProgress()), std::pair(1, 3));
        EXPECT_EQ(pairOf(progress.calculateHidedPrizeElementsProgress()), std::pair(2, 4));
        EXPECT_EQ(pairOf(progress.calculateCandleElementsProgress()), std::pair(4, 4));
        EXPECT_EQ(pairOf(progress.total()), std::pair(9, 13));
    });
}

TEST_F(LevelReportTest, ItemsCountByTheirRowsAndBubblesByTheirGenerators) {
    begin(20, "level 20 falling item 2 9 9 1\n Do*o .... .b..\n oooo ...g ..b.\n oooo .... ....");
    game.play([] {
        const GamePlayProgress progress;
        loc()->goals->addCountToOtherTask(TileBubble, 1, Goals::DATA);
        EXPECT_EQ(pairOf(progress.calculateDropDownProgress()), std::pair(0, 2 + 2 * 3));
        EXPECT_EQ(pairOf(progress.calculateBubbleGeneratorProgress()), std::pair(3, 6));
        EXPECT_EQ(pairOf(progress.calculateSimpleElementsProgress()), std::pair(0, 0));
    });
}

}  // namespace
}  // namespace game

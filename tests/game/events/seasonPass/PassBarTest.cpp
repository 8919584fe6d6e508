#include <gmock/gmock.h>

#include "game/events/seasonPass/season/LadderState.h"
#include "game/events/seasonPass/season/PassBar.h"
#include "tests/game/events/seasonPass/Ladders.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(PassBarTest, ABarFillsFastAtFirst) {
    EXPECT_EQ(passBarFill(0, 5), 0);
    EXPECT_NEAR(passBarFill(3, 5), 0.6, 1e-9);
    EXPECT_NEAR(passBarFill(10, 100), 0.176, 1e-3);
    EXPECT_NEAR(passBarFill(70, 100), 0.744, 1e-3);
    EXPECT_NEAR(passBarFill(71, 100), 0.626, 1e-3);
    EXPECT_EQ(passBarFill(89, 100), 1);
    EXPECT_EQ(passBarFill(120, 100), 1);
}

TEST(PassBarTest, TheLadderShowsStepAfterStep) {
    Season season = seasonOn({0, 5, 10, 20});
    season.progress.lastUpdatedSegment = 1;
    season.addPoints(4);
    takeBarStep(season, false);
    season.addPoints(18);
    EXPECT_EQ(takeBarStep(season, false), (PassBar{0, 5, 5, 1}));
    season.progress.pendingSegmentsUpdate.erase(season.progress.pendingSegmentsUpdate.begin());
    EXPECT_EQ(takeBarStep(season, true), (PassBar{0, 10, 10, 2}));
    season.progress.pendingSegmentsUpdate.clear();
    EXPECT_EQ(takeBarStep(season, true), (PassBar{0, 7, 20, 3}));
    EXPECT_EQ(takeBarStep(season, false), (PassBar{7, 7, 20, 3}));
    season.addPoints(2);
    EXPECT_EQ(barBeforeShow(season), (PassBar{7, 7, 20, 3})) << "what has come since isn't seen yet";
    EXPECT_EQ(takeBarStep(season, false), (PassBar{7, 9, 20, 3}));

    // The bank's diamonds that were still to be shown when the ladder grew.
    season.progress.pendingUpdatePoints = 2;
    takeBarStep(season, false);
    EXPECT_EQ(season.progress.pendingUpdatePoints, 0);
}

TEST(PassBarTest, TheBankShowsDiamondAfterDiamond) {
    Season season = seasonOn({0, 1});
    season.change(bankOf(9));
    season.addPoints(1);
    season.progress.pendingSegmentsUpdate.clear();
    season.progress.pointsBeforeUpdate = -1;
    season.addPoints(7);
    season.progress.pendingUpdatePoints = 0;
    season.addPoints(15);
    std::vector<std::pair<int, int>> ways;
    for (PassBar bar = takeBarStep(season, false); bar.moves(); bar = takeBarStep(season, false)) {
        EXPECT_TRUE(bar.isBank);
        EXPECT_EQ(bar.number, 2) << "diamonds";
        ways.emplace_back(bar.from, bar.to);
    }
    EXPECT_THAT(ways, ElementsAre(std::pair(7, 10), std::pair(0, 10), std::pair(0, 2)));
}

TEST(PassBarTest, TheCounterShowsWhatAWinHasBrought) {
    const auto after = [](int pointsBefore, int won, bool wasSeen, bool wasOpened = false) {
        Season season = seasonOn({0, 10, 20});
        season.addPoints(pointsBefore);
        season.progress.mainShownAfterSegmentWin = wasSeen;
        const PassCounterBefore before{segmentBar(season), bankBar(season)};
        season.addPoints(won);
        return counterBar(season, before, wasOpened);
    };
    EXPECT_EQ(after(3, 5, true), (PassBar{3, 8, 10, 1}));
    EXPECT_EQ(after(3, 9, true), (PassBar{3, 10, 10, 1})) << "It is full, and calls for a visit";
    EXPECT_EQ(after(12, 5, false), (PassBar{10, 10, 10, 1})) << "The step before wasn't looked at yet";
    EXPECT_EQ(after(3, 0, false), (PassBar{3, 3, 10, 1})) << "There is none";
    EXPECT_EQ(after(12, 5, true, true), (PassBar{7, 7, 20, 2}));
}

TEST(PassBarTest, TheCounterShowsTheDiamondThatFills) {
    const auto after = [](int won, bool wasSeen, bool wasOpened) {
        Season season = seasonOn({0, 1});
        season.change(bankOf(9));
        season.addPoints(1);
        season.addPoints(7);
        const PassCounterBefore before{segmentBar(season), bankBar(season)};
        season.addPoints(won);
        season.progress.mainShownAfterBonusBankUpdate = wasSeen;
        return counterBar(season, before, wasOpened);
    };
    EXPECT_EQ(after(2, true, false), (PassBar{7, 9, 10, 0, true}));
    EXPECT_EQ(after(5, false, false), (PassBar{7, 10, 10, 0, true})) << "It calls for a visit";
    EXPECT_EQ(after(5, true, false), (PassBar{2, 2, 10, 1, true}));
    EXPECT_EQ(after(2, true, true), (PassBar{9, 9, 10, 0, true}));
}

TEST(LadderStateTest, ARowShowsHowItsPrizesStand) {
    using enum PrizeState;
    Season season = seasonOn({0, 1, 1, 1, 1});
    season.completeFirstSegment();
    season.progress.lastUpdatedSegment = 1;
    season.addPoints(1);
    season.progress.pendingSegmentsUpdate.clear();
    season.collect({0, true});
    season.addPoints(1);  // it waits to be opened
    const auto state = [&](int step, LadderView view = {}) { return stateOnLadder(season, step, view); };
    EXPECT_EQ(state(0), (LadderStepState{true, TAKEN, LOCKED}));
    EXPECT_EQ(state(1), (LadderStepState{true, READY, LOCKED}));
    EXPECT_EQ(state(2, {.isClaimAllWorth = true}), (LadderStepState{false, AHEAD, LOCKED_AHEAD, true}));
    EXPECT_EQ(state(3), (LadderStepState{false, AHEAD, LOCKED_AHEAD}));
    season.progress.pendingSegmentsUpdate.clear();
    season.progress.paidPrizesUnlocked = true;
    EXPECT_EQ(state(2, {.areLocksShown = true}), (LadderStepState{true, READY, LOCKED}));
    EXPECT_EQ(state(2), (LadderStepState{true, READY, READY}));
    EXPECT_EQ(state(3, {.isClaimAllWorth = true}), (LadderStepState{false, AHEAD, AHEAD, true, true}));
}

}  // namespace
}  // namespace game

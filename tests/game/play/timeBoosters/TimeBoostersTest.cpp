#include "game/board/turn/HintManager.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/map/LevelPack.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/play/timeBoosters/TimeBoosterAnnouncementDialog.h"
#include "game/play/timeBoosters/TimeBoosterPurchaseDialog.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "game/rewards/Bonus.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {
namespace {

using enum TimeBooster::Id;
using testing::ElementsAre;

class TimeBoostersTest : public testing::Test {
protected:
    TimeBoostersTest() { game.start(); }

    static TimeBoostersManager* boosters() { return app()->timeBoostersManager; }
    void startLevel() {
        game.play([] { boosters()->announcementDialogShown(); });
        game.startLevel(smallLevel(28, "1:900", 9));
        waitForDialog<TimeBoostersDialog>(game);
    }
    std::vector<int> counts() {
        return game.play([] {
            return std::vector{boosters()->getBoosterCount(HORIZONTAL), boosters()->getBoosterCount(VERTICAL),
                               boosters()->getBoosterCount(MOVES)};
        });
    }

    TestGame game;
};

TEST_F(TimeBoostersTest, TheChosenOnesAreSpentOnceAndArriveOnTheBoard) {
    game.play([] { grant({{"horizontal_time", 15}}, {}); });
    startLevel();
    for (const char* button : {"vertical", "moves", "horizontal", "next"}) game->tap(button), game.wait(0.1);
    game->pressBack();
    game.wait(15);
    EXPECT_THAT(counts(), ElementsAre(3, 2, 2));
    game.play([] {
        EXPECT_EQ(loc()->moves->leftMoves(), 11);
        EXPECT_EQ(loc()->moves->doneMoveCount(), 0);
        EXPECT_GT(loc()->levelScore(), 0);
        EXPECT_TRUE(loc()->isWaitingForPlayer());
        EXPECT_TRUE(boosters()->isLevelStartedWithBooster(HORIZONTAL_TIME));
        EXPECT_FALSE(boosters()->isLevelStartedWithBooster(HORIZONTAL));
        EXPECT_FALSE(AndroidBackButton::getInstance()->isLocked());
    });
}

TEST_F(TimeBoostersTest, AnEmptySlotSellsSomeAndIsChosenThen) {
    game.play([] { boosters()->cheatsClearAll(); });
    startLevel();
    game->tap("moves");
    waitForDialog<TimeBoosterPurchaseDialog>(game);
    game->tap("buy");
    game.wait(1);
    game->tap("next");
    EXPECT_THAT(counts(), ElementsAre(0, 0, 2));
    EXPECT_EQ(game.play([] { return appData()->diamondCount; }), 18);
    game.wait(30);
    game.play([] { EXPECT_THAT(loc()->hintManager->hinted(), testing::Not(testing::IsEmpty())); });
}

TEST_F(TimeBoostersTest, WhenItsTimeRunsOutASlotCostsOneOrIsDropped) {
    game.play([] {
        boosters()->cheatsClearAll();
        grant({{"moves_time", 1}, {"vertical_time", 1}, {"vertical", 2}}, {});
    });
    startLevel();
    game.wait(62);
    game.play(
        [] { EXPECT_THAT(loc()->hintManager->hinted(), testing::IsEmpty()) << "It isn't his move yet"; });
    game->tap("next");
    EXPECT_THAT(counts(), ElementsAre(0, 1, 0));
    game.play([] {
        EXPECT_FALSE(boosters()->isLevelStartedWithBooster(MOVES));
        boosters()->applySelectedBoosters({MOVES});
        EXPECT_THAT(boosters()->takeNextBatch(), testing::IsEmpty()) << "There is none";
    });
}

/// On the map, up to the end of their announcement.
void hearOfBoosters(TestGame& game) {
    game.start();
    game.play([] { appData()->setMaxDoneLevel(20); });
    game.show<LevelPack>(LevelPackInitData());
    waitForDialog<TimeBoosterAnnouncementDialog>(game);
    game->tap("Continue");
    waitUntil(game, [] { return !openDialog<TimeBoosterAnnouncementDialog>(); });
}

TEST(TimeBoosterAnnouncementTest, ItLeadsToTheNextLevelUnlessThePlayerHasPickedOneMeanwhile) {
    for (const int picked : {0, 20}) {
        TestGame game;
        hearOfBoosters(game);
        if (picked)
            game.play([=] {
                showDialog<PreLevelDialog>(
                    app(), PreLevelData{appData()->levelNum = picked, PreLevelData::LEVEL_PACK});
            });
        game.wait(2);
        EXPECT_EQ(game.play([] { return appData()->levelNum; }), picked ? picked : 21);
        EXPECT_EQ(game->sees("Level 21"), !picked);
    }
}

TEST(TimeBoosterAnnouncementTest, TheLevelIsNotOfferedOverWhatThePlayerHasOpenedMeanwhile) {
    TestGame game;
    hearOfBoosters(game);
    game.play([] { showDialog<InfoDialog>(app(), "Something else"); });
    game.wait(2);
    EXPECT_FALSE(game->sees("Level 21"));
}

}  // namespace
}  // namespace game

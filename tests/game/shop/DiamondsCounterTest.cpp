/*
 * Follows the plus of the diamond counter through the shop, explicit hiding and a level, and then
 * the number while a hold keeps it back. Calls go through play so that they run inside the game.
 */
#include "game/shop/DiamondsCounter.h"
#include "game/wallet/DiamondsManager.h"
#include "game/wallet/DiamondsProcessor.h"
#include "tests/game/shop/Shopper.h"

namespace game {
namespace {

struct DiamondsCounterTest : testing::Test {
    TestGame game;

    void SetUp() override { game.start(); }
    bool isPlusVisible() { return game.play(DiamondsCounter::isPlusVisible); }
};

TEST_F(DiamondsCounterTest, ThePlusIsAwayUntilTheShopHasGoneOrWhileSomebodyHidesIt) {
    openShopOnMap(game);
    game->pressBack();
    // The plus is still away after 0.8 seconds and has to be back after 1.3.
    game.wait(0.8);
    EXPECT_FALSE(isPlusVisible());
    game.wait(0.5);
    EXPECT_TRUE(isPlusVisible());

    game.play(DiamondsCounter::hidePlus);
    EXPECT_FALSE(isPlusVisible());
    game.play(DiamondsCounter::showPlus);
    EXPECT_TRUE(isPlusVisible());

    game.startLevel(smallLevel(28, "1:900", 9));
    game.play(DiamondsCounter::showPlus);
    EXPECT_FALSE(isPlusVisible()) << "a level has no counter";
}

TEST_F(DiamondsCounterTest, KeepsItsNumberWhileAPrizeIsOnItsWay) {
    game.show<LevelPack>();
    Hold flight;
    game.play([&] {
        // While this hold lasts, the counter keeps its old number. The 47 come on top of 30, so
        // "77" may appear only after the release.
        flight = DiamondsManager::getInstance()->useViewDiamondCount();
        DiamondsProcessor::getInstance()->addDiamonds(47);
    });
    game.wait(1);
    EXPECT_FALSE(game->sees("77"));
    game.play([&] { flight.release(); });
    EXPECT_TRUE(game->sees("77"));
}

}  // namespace
}  // namespace game

#include "game/events/doubleProfit/DoubleProfitWelcomeDialog.h"
#include "tests/game/cloud/CloudPlayer.h"
#include "tests/game/events/doubleProfit/DoubleProfitPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/EventTest.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(DoubleProfitGallery, Welcome) {
    playUpTo(20);
    haveJustSeenAnOffer();
    offerDoubleProfit();
    game.show<LevelPack>();
    game.open<DoubleProfitWelcomeDialog>(DoubleProfitWelcomeDialog::BY_PLAYER);
    game.wait(1);
}

GALLERY_TEST(DoubleProfitGallery, Icon) {
    playUpTo(20);
    haveJustSeenAnOffer();
    offerDoubleProfit();
    game.show<LevelPack>();
    game.wait(1);
}

int buyPack(
    TestGame& game, const std::function<void()>& whileHePays = [] {}) {
    const int before = appData()->diamondCount;
    PurchaseManager::tryToPurchaseProduct("kvl_newpack1");
    game.wait(0.1);
    whileHePays();
    answerStore(game, "Buy");
    return appData()->diamondCount - before;
}

MAP_TEST(DoubleProfitTest, NobodyGetsIt) {
    publish(game, "server", Value::record({{"double_profit_config", Value::record({{"enabled", 1}})}}));
    DoubleProfitManager::getInstance()->refreshEventDataFromConfig();
    EXPECT_FALSE(DoubleProfitManager::getInstance()->IsEventReady());
    EXPECT_EQ(buyPack(game), 20);
}

MAP_TEST(DoubleProfitTest, TheMapTellsOfItOnceADay) {
    playUpTo(20);
    haveJustSeenAnOffer();
    offerDoubleProfit();
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_FALSE(openDialog<DoubleProfitWelcomeDialog>());
    game.device.time->setNow(game.device.time->now() + 25 * TimeUtils::HOUR);
    haveJustSeenAnOffer();
    game.show<LevelPack>();
    waitForDialog<DoubleProfitWelcomeDialog>(game);
}

MAP_TEST(DoubleProfitTest, APromiseHoldsWhenTheOfferEndsWhileThePlayerPays) {
    offerDoubleProfit();
    EXPECT_EQ(buyPack(game, [] { DoubleProfitManager::getInstance()->isReadyForTests = false; }), 40);
    EXPECT_EQ(buyPack(game), 20);
}

TEST(DoubleProfitTest, BothHalvesGoAlongToTheAccountThatAGuestLogsInTo) {
    TestGame game;
    cloud::startAndSync(game);
    game.device.backend->add("Player", Value::record({{"fbId", "77"}, {"newDiamonds", 100}}));
    game.play(offerDoubleProfit);
    game.playThrough([&] { EXPECT_EQ(buyPack(game), 40); });
    cloud::joinAccount(game, "77");
    EXPECT_EQ(cloud::saved(game).diamondCount, 140);
}

}  // namespace
}  // namespace game

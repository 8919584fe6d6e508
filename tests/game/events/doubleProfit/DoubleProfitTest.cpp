#include "game/events/doubleProfit/DoubleProfitWelcomeDialog.h"
#include "tests/game/cloud/CloudPlayer.h"
#include "tests/game/events/doubleProfit/DoubleProfitPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/EventTest.h"
#include "tests/support/Gallery.h"
#include "tests/support/Sight.h"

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
    offerDoubleProfit();
    DoubleProfitManager::getInstance()->cheatResetWelcomeShown();
    EXPECT_FALSE(DoubleProfitManager::getInstance()->offerBadgeAvailable()) << "Nobody has told him yet";
    DoubleProfitManager::getInstance()->isReadyForTests = false;
    haveJustSeenAnOffer();
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_FALSE(openDialog<DoubleProfitWelcomeDialog>());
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
    game->pressBack();
    game.wait(1);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_FALSE(openDialog<DoubleProfitWelcomeDialog>());
}

MAP_TEST(DoubleProfitTest, LeadsFromItsIconToPacksThatShowWhatTheyHold) {
    playUpTo(20);
    haveJustSeenAnOffer();
    offerDoubleProfit();
    game.show<LevelPack>();
    game.wait(1);
    EXPECT_EQ(sightOf(EventMap::get().icon("doubleProfit")), "04:59");
    game->tap("doubleProfit");
    waitForDialog<DoubleProfitWelcomeDialog>(game);
    EXPECT_EQ(sightOf(openDialog<DoubleProfitWelcomeDialog>()->content()),
              "Twice as many! | 04:59 | "
              "These packs now hold twice the diamonds, for the usual price! | Continue");
    game->tap(getText("DV_welcom_btn"));
    waitForDialog<DiamondsShopDialog>(game);
    EXPECT_THAT(sightOf(openDialog<DiamondsShopDialog>()->content()),
                testing::HasSubstr("20 | +20 | $1.99 | 55 | +55 |"));
}

MAP_TEST(DoubleProfitTest, CallsTwoHoursBeforeItsEnd) {
    offerDoubleProfit();
    EXPECT_THAT(remindersOnLeaving(game), testing::ElementsAre("510 at 2023-12-01T15:00"));
    setClock(game, "2023-12-01T15:30Z");
    EXPECT_THAT(remindersOnLeaving(game), testing::IsEmpty());
}

/// All that is saved, with values that no new player has.
TEST(DoubleProfitTest, ARestartForgetsNothing) {
    TestGame game;
    game.start();
    game.play([] {
        appData()->doubleProfitLocalData = toValue(DoubleProfitLocalData{1, 2, true, 3});
        DoubleProfitManager::getInstance()->updateWelcomeShownTime();
    });
    game.wait(0.1);
    game.killAndLaunch();
    game.waitForFirstScreen();
    const auto [iteration, end, isPurchased, welcomeShown] =
        game.play([] { return DoubleProfitManager::getInstance()->offer().value(); });
    EXPECT_TRUE(iteration == 1 && end == 2 && isPurchased && welcomeShown > 3);
}

MAP_TEST(DoubleProfitTest, APromiseHoldsWhenTheOfferEndsWhileThePlayerPays) {
    offerDoubleProfit();
    EXPECT_TRUE(DoubleProfitManager::getInstance()->contents("kvl_newpack1_sale").isNone());
    EXPECT_EQ(buyPack(game, [] { DoubleProfitManager::getInstance()->isReadyForTests = false; }), 40);
    EXPECT_TRUE(DoubleProfitManager::getInstance()->offer()->offerPurchased);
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

#include "game/cloud/CloudManager.h"
#include "game/play/boosterShop/BoosterShopDialog.h"
#include "game/play/boosterShop/BuyBoostersController.h"
#include "game/play/timeBoosters/TimeBoosterPurchaseDialog.h"
#include "game/shop/window/DiamondsShopDialog.h"
#include "game/wallet/DiamondsProcessor.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::Pair;

TEST(BoosterShopTest, TheLevelWaitsUntilThePriceIsThereAndPaid) {
    TestGame game;
    game.start();
    game.startLevel(smallLevel(28, "1:900", 9));
    const Ref<BuyBoostersController> shop = game.play([] { return make<BuyBoostersController>(); });
    game.play([&] {
        DiamondsProcessor::getInstance()->addDiamonds(-19);
        shop->showDialog(1);
    });
    waitForDialog<BoosterShopDialog>(game);
    game->tap("buy");
    waitForDialog<DiamondsShopDialog>(game);
    game->pressBack();
    game.wait(1.2);
    game.play([] {
        EXPECT_TRUE(loc()->pause.isHeld());
        EXPECT_EQ(appData()->bomb1Count(), 2);
        DiamondsProcessor::getInstance()->addDiamonds(1);
    });
    game->tap("buy");
    game.wait(1);
    game.play([&] {
        EXPECT_FALSE(loc()->pause.isHeld());
        EXPECT_EQ(appData()->bomb1Count(), 5);
        EXPECT_EQ(appData()->diamondCount, 0);
        EXPECT_EQ(game.device.backend->rows("Player").at(0)["newDiamonds"], 0);
        EXPECT_TRUE(shop->boosterWasBought());
        free(shop);
    });
}

TEST(BoosterShopTest, WhileTheServerIsAskedNothingElseIsSoldAndTheGoodsOutliveTheirDialog) {
    struct SlowServer : CloudManager {
        void syncDiamonds(const Callback<bool>& done) override { answer = done; }
        Callback<bool> answer;
    };
    TestGame game;
    game.start();
    game.startLevel(smallLevel(28, "1:900", 9));
    const Ref<SlowServer> server = game.play([] { return make<SlowServer>(); });
    game.play([&] { app()->cloudManager = server; });
    const Ref<BoosterShopDialog> shop = game.open<BoosterShopDialog>(4);
    game->tap("buy");
    game.wait(10);
    game->pressBack();
    EXPECT_FALSE(shop->isClosing());
    game.play([&] {
        const Callback<> fail = always([] { FAIL(); });
        EXPECT_FALSE(DiamondsProcessor::getInstance()->spend(1, fail, fail));
        app()->screenManager->currentScreen->removeDialogByClass<BoosterShopDialog>();
        server->answer(true);
        EXPECT_EQ(appData()->diamondCount, 21);
        EXPECT_EQ(appData()->mittenCount(), 5);
    });
}

TEST(BoosterShopTest, NothingIsPaidForGoodsThatNobodyCanTake) {
    TestGame game;
    game.start();
    int refusals = 0;
    game.play([&] {
        const Ref<Controller> receiver = make<Controller>();
        const Callback<> give = receiver->tied([] { FAIL(); }), refuse = always([&] { ++refusals; });
        DiamondsProcessor::getInstance()->spend(-5, give, refuse);
        receiver->destroy();
        DiamondsProcessor::getInstance()->spend(5, give, refuse);
    });
    game.wait(1);
    game.play([] { EXPECT_EQ(appData()->diamondCount, 30); });
    EXPECT_EQ(refusals, 2);
}

template <typename Shop, typename Count>
auto killedWhileBuying(auto what, Count count) {
    const auto open = [=](TestGame& game) {
        game.device.backend->isUnreachable = true;  // or the player's record would know
        game.startLevel(smallLevel(28, "1:900", 9));
        game.open<Shop>(what);
    };
    const auto buy = [](TestGame& game) {
        game->tap("buy");
        game.wait(1);
    };
    return outcomesOfKills(open, buy, [=] { return std::pair{appData()->diamondCount, count()}; });
}

TEST(BoosterShopTest, KilledAtAnyStepThereArePriceAndGoodsOrNeither) {
    EXPECT_THAT(killedWhileBuying<BoosterShopDialog>(2, [] { return appData()->bomb2Count(); }),
                ElementsAre(Pair(10, 5), Pair(30, 2)));
    const auto moves = [] { return app()->timeBoostersManager->getBoosterCount(TimeBooster::MOVES); };
    EXPECT_THAT(killedWhileBuying<TimeBoosterPurchaseDialog>(TimeBooster::MOVES, moves),
                ElementsAre(Pair(18, 6), Pair(30, 3)));
}

}  // namespace
}  // namespace game

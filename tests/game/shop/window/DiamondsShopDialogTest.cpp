/*
 * Drives the diamond shop as a player does, with taps, drags and the back button, and reads the
 * texts, the open dialogs and the store's question. The fixture hands over a game that has not
 * started, so a test can change the device first. A purchase runs from a tap on a pack through
 * answerStore to the closing of the shop, and the new balance on the screen proves it.
 */
#include "game/app/AppLayers.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/mobile/ads/AdManager.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/wallet/DiamondsProcessor.h"
#include "tests/game/shop/Shopper.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

struct DiamondsShopDialogTest : testing::Test {
    TestGame game;
};

TEST_F(DiamondsShopDialogTest, ShowsOurPricesUntilTheStoreHasToldItsOwn) {
    // The store takes 20 seconds to tell its prices, so the shop first opens with the game's own.
    // This and the language are set before the start.
    game.device.shop->priceMilliseconds = 20'000;
    game.device.device->change().languages = {"fi"};
    game.start();
    openShopOnMap(game);
    EXPECT_THAT(game->texts(), IsSupersetOf({"$1.99", "$14.99", "$39.99", "9%", "12%", "16%", "20%"}));
    game->pressBack();
    // Lets the store's delay pass while the shop is closed. Reopened, it shows prices in the
    // Finnish manner and percentages that have changed with them, such as 13% for 12%.
    game.wait(20);
    game->tap("icon_plus");
    game.wait(1);
    EXPECT_THAT(game->texts(), IsSupersetOf({"1,99 $", "14,99 $", "39,99 $", "9%", "13%", "17%", "20%"}));
}

TEST_F(DiamondsShopDialogTest, SellsNothingWhileItComesOrIsScrolled) {
    game.start();
    game.show<LevelPack>();
    game->tap("icon_plus");
    // After 0.4 seconds the dialog is still moving in, so the tap must not buy. The later drag
    // begins at the same point and must count as scrolling, not as a tap.
    game.wait(0.4);
    game->tap(Point{440, 1300});
    game.wait(1);
    game->drag({440, 1300}, {440, 1000}, 0.3);
    game.wait(1);
    EXPECT_FALSE(game.device.prompt->question());
    EXPECT_THAT(game.dialogs(), ElementsAre("DiamondsShopDialog"));
}

TEST_F(DiamondsShopDialogTest, TheLastPriceIsInReachAboveTheBanner) {
    game.start();
    openShopOnMap(game);
    // Without the banner the tap on the last price would prove nothing.
    ASSERT_TRUE(game.play([] { return app()->ads->isBottomAds; }));
    game->tap("$39.99");
    answerStore(game, "Buy");
    EXPECT_TRUE(game->sees("530"));
}

TEST_F(DiamondsShopDialogTest, PacksThatAreBuiltAnewKeepTheirSizeThoughTheBannerHasGone) {
    game.start();
    openShopOnMap(game);
    const auto packScale = [] {
        double scale = 0;
        // If the pack is not found the scale stays 0, so the check for more than 0 keeps two
        // failed searches from passing as equal.
        player::visitVisible(app()->layers->dialog, 0, [&](Node* node, int) {
            if (node->name() == "kvl_newpack1") scale = node->scale();
        });
        return scale;
    };
    const double scale = game.play(packScale);
    ASSERT_GT(scale, 0);
    // The adverts go first, then the time event has the packs built anew, now without the banner.
    game.play([] {
        app()->ads->disableAds();
        app()->onlineTimeManager->onTimeReceivedEvent.dispatch();
    });
    EXPECT_EQ(game.play(packScale), scale);
}

TEST_F(DiamondsShopDialogTest, StaysAfterAFailureAndGoesWithAPurchase) {
    game.start();
    openShopOnMap(game);
    for (const char* answer : {"Fail", "Cancel"}) {
        game->tap("kvl_newpack1");
        answerStore(game, answer);
        EXPECT_THAT(game.dialogs(), ElementsAre("DiamondsShopDialog", "PurchaseFailedDialog"));
        // The request is closed after either answer, so the next round can ask for the same pack.
        EXPECT_FALSE(game.play([] { return PurchaseManager::isOpen("kvl_newpack1"); }));
        game->pressBack();
        game.wait(1);
    }
    game->tap("kvl_newpack2");
    answerStore(game, "Buy");
    EXPECT_THAT(game.dialogs(), ElementsAre("AdsRemovedSuccessDialog"));
    // 30 + 55 = 85 diamonds. This first purchase brings up the dialog about the adverts; the
    // second leaves no dialog open and gives 85 + 20 = 105.
    EXPECT_TRUE(game->sees("85"));
    game->pressBack();
    game.wait(1);

    game->tap("icon_plus");
    game.wait(1);
    EXPECT_FALSE(game->sees("No ads"));
    game->tap("kvl_newpack1");
    answerStore(game, "Buy");
    EXPECT_THAT(game.dialogs(), IsEmpty());
    EXPECT_TRUE(game->sees("105"));
    EXPECT_EQ(game.play([] { return appData()->shopOpeningIndex; }), 0);
}

TEST_F(DiamondsShopDialogTest, TheLargerCommonPackComesWithTheSessionAfterADearPurchase) {
    game.start();
    openShopOnMap(game);
    game->tap("kvl_common_1");
    answerStore(game, "Buy");
    game->pressBack();
    game.wait(1);
    game->tap("icon_plus");
    game.wait(1);
    // In the same session the smaller pack's price is still there; the larger one appears after a
    // new session has been announced.
    EXPECT_TRUE(game->sees("$14.99"));

    game.play([] { app()->onNewSessionStarted.dispatch(); });
    game.show<LevelPack>();
    game.play([] { DiamondsShopFacade::getInstance()->openShopDialog(false); });
    game.wait(1);
    EXPECT_TRUE(game->sees("$49.99"));
}

TEST_F(DiamondsShopDialogTest, AnOfferAndADealAreSoldUntilTheirTimeIsOver) {
    game.start();
    game.play([] {
        offerStarterPack(1);
        offerDeal();
        haveJustSeenAnOffer();
    });
    openShopOnMap(game);
    game->tap("kvl_newpack3");
    game.wait(0.1);
    // While the deal lasts, the tile of the normal pack sells the sale product.
    EXPECT_EQ(game.device.prompt->question()->message, "kvl_newpack3_sale for $5.99");
    answerStore(game, "Cancel");
    game->pressBack();

    // 25 hours on, the offers have run out. The shop stays open meanwhile and has to return to the
    // usual price by itself.
    game.device.time->setNow(game.device.time->now() + 25 * TimeUtils::HOUR);
    game.wait(2);
    EXPECT_THAT(game->texts(), testing::Not(testing::Contains("OFF")));
    EXPECT_THAT(game->texts(), IsSupersetOf({"$9.99", "13%"}));
    EXPECT_FALSE(game->sees("$14.99"));
}

TEST_F(DiamondsShopDialogTest, WhoHasTooFewToPlayOnBuysSomeAndPlaysOn) {
    game.start();
    // Leaves 30 - 27 = 3 diamonds, too few to play on, so the button leads to the shop. After the
    // pack there are 3 + 20 = 23, and the same button gives 5 moves.
    game.play([] { DiamondsProcessor::getInstance()->addDiamonds(-27); });
    game.startLevel(smallLevel(28, "1:900", 1));
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    game->tap(game.play([] { return std::string(getText("play_on_for")); }));
    waitForDialog<DiamondsShopDialog>(game);
    game->tap("kvl_newpack1");
    answerStore(game, "Buy", 1);
    EXPECT_TRUE(game->sees("Goodbye, ads! Thank you!"));
    game->pressBack();
    game.wait(1);
    game->tap(game.play([] { return std::string(getText("play_on_for")); }));
    game.wait(4);
    EXPECT_EQ(game.play([] { return loc()->moves->leftMoves(); }), 5);
}

}  // namespace
}  // namespace game

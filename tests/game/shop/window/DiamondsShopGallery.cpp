/*
 * Brings the diamonds shop into the states in which a player can meet it: opened on the map,
 * opened inside a level, reached from the pre-defeat dialog with too few diamonds, and after a
 * purchase that succeeds, fails or is cancelled. Each entry prepares the player and the offers
 * first and opens the shop afterwards. The entries check nothing themselves; they leave the game
 * in the state that is to be shown.
 */
#include "game/mobile/ads/AdManager.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/wallet/DiamondsProcessor.h"
#include "tests/game/events/doubleProfit/DoubleProfitPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/game/shop/offers/OfferPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void buyOnMap(TestGame& game, std::string_view card, std::string_view answer, double thenWait) {
    openShopOnMap(game);
    game->tap(card);
    answerStore(game, answer, thenWait);
}

GALLERY_TEST(DiamondsShopGallery, OnTheMap) { openShopOnMap(game); }

GALLERY_TEST(DiamondsShopGallery, ForAPayer) {
    appData()->mostExpensivePurchasePrice = 20;
    app()->ads->disableAds();
    openShopOnMap(game);
}

void openWithDealOn(TestGame& game, int pack) {
    // The pack number becomes part of the product name, so 3 puts kvl_newpack3_sale on offer.
    offerDeal(join(R"({"product": "kvl_newpack)", pack, R"(_sale"})"));
    offerStarterPack(1);
    haveJustSeenAnOffer();
    openShopOnMap(game);
}

GALLERY_TEST(DiamondsShopGallery, DealOnTheLeft) { openWithDealOn(game, 3); }
GALLERY_TEST(DiamondsShopGallery, DealOnTheRight) { openWithDealOn(game, 2); }

GALLERY_TEST(DiamondsShopGallery, DoubleProfit) {
    offerDoubleProfit();
    openShopOnMap(game);
}

GALLERY_TEST(DiamondsShopGallery, InALevel) {
    game.startLevel(smallLevel(28, "1:900", 9));
    DiamondsShopFacade::getInstance()->openShopDialog(true);
    game.wait(1);
}

GALLERY_TEST(DiamondsShopGallery, TooFewToPlayOn) {
    // The purse must hold less than playing on costs, or the tap below would buy the moves and the
    // shop would not open.
    DiamondsProcessor::getInstance()->addDiamonds(-27);
    game.startLevel(smallLevel(28, "1:900", 1));
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    game->tap(getText("play_on_for"));
    waitForDialog<DiamondsShopDialog>(game);
}

GALLERY_TEST(DiamondsShopGallery, FirstPurchase) { buyOnMap(game, "kvl_newpack2", "Buy", 2); }
GALLERY_TEST(DiamondsShopGallery, Failed) { buyOnMap(game, "kvl_newpack2", "Fail", 1); }
GALLERY_TEST(DiamondsShopGallery, Cancelled) { buyOnMap(game, "kvl_newpack2", "Cancel", 1); }

}  // namespace
}  // namespace game

/*
 * Tests the way from a paid purchase to the player's goods. askFor opens a request and the store's
 * prompt, answerStore pays, and the game then grants the goods, books the price and tells the
 * store that the purchase is finished. Each test disturbs this way at some point, by a kill, a
 * full disk, a second report or a changed offer. Two results are checked again and again:
 * belongings must hold the goods exactly once, and unfinishedIn must be zero once they are
 * granted, but one while their contents are unknown.
 */
#include "game/calendar/Events.h"
#include "game/events/build/progress/BuildEventDataProvider.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/purchase/PurchaseLedger.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/shop/offers/OfferPlayer.h"
#include "tests/game/shop/purchase/Payer.h"

namespace game {
namespace {

/// As on a phone, where the store's sheet covers the game.
void payInTheBackground(TestGame& game) {
    // The game must be in the background before the store answers; the payment then waits, and the
    // goods come after the return to the foreground.
    game.play([&] { game.device.app->enterBackground(); });
    answerStore(game, "Buy");
}

void comeBack(TestGame& game) {
    game.play([&] { game.device.app->enterForeground(); });
    game.wait(2);
}

TEST(SuccessPurchaseResolverTest, EveryFamilyGivesItsGoodsBooksItsPriceAndEndsTheAdverts) {
    // The goods are what is added to the starting stock of 30 diamonds and 2 of each other item.
    // Products with empty goods must leave that stock unchanged.
    const struct {
        const char* product;
        double price;
        IAPItemData goods;
    } cases[] = {{"kvl_newpack2", 4.99, {55}},
                 {"kvl_newpack2_sale", 2.99, {55}},
                 {"kvl_common_2", 49.99, {450, 10, 10, 10, 10}},  // though the session shows the other one
                 {"kvl_newstarter_1", 2.99, {100, 3, 3, 3}},
                 {"kvl_specialoffer_1", 4.99, {40, 0, 0, 0, 2}},
                 {"kvl_golden_pot", 9.99, {130}},
                 {"kvl_pack3_birthday_paid", 15.99, {130, 6, 6, 6, 6}},
                 {"kvl_remove_ads", 3.99, {}},
                 {"seasonpass_goldkey", 7.99, {}},
                 {"kvl_decoroffer_extratime_v3", 2.99, {}}};
    for (const auto& bought : cases) {
        SCOPED_TRACE(bought.product);
        TestGame game;
        game.start();
        // One setup serves all the cases: it fills the pot, makes both offers and gives the season
        // and the decor event a name. The purchase flag is cleared, so that finding it set later
        // proves that this purchase did it.
        game.play([] {
            appData()->diamondsInPot = 130;
            offerStarterPack(1);
            offerSpecial(R"({"diamond": 40, "mitten": 2})");
            SeasonPassFeatureManager::getInstance()->season().progress.typeId = "spring";
            DecorEventDataProvider::getInstance()->saved.config.name = "fair";
            appData()->wasAnyPurchase = false;
        });
        askFor(game, bought.product);
        answerStore(game, "Buy");
        game.play([&] {
            EXPECT_EQ(belongings(), plus(bought.goods));
            // Every case has a new game with one purchase, so the total and the highest price both
            // equal its price.
            EXPECT_EQ(appData()->totalRevenue, bought.price);
            EXPECT_EQ(appData()->mostExpensivePurchasePrice, bought.price);
            EXPECT_TRUE(appData()->wasAnyPurchase);
            // The banner goes with any of these products, not just with the one that removes
            // adverts.
            EXPECT_FALSE(app()->ads->isBottomAds);
        });
        EXPECT_EQ(unfinishedIn(game), 0);
    }
}

TEST(SuccessPurchaseResolverTest, KilledAfterAnyStepTheGoodsAreThereOnce) {
    // Allows one more write in each round until a round leaves some unused. If granting takes 5
    // writes, the rounds with 0 to 5 use them all up, and the one with 6 leaves 1 and ends the
    // loop.
    for (int writes = 0, unused = 0; unused == 0; ++writes) {
        SCOPED_TRACE(join(writes, " writes"));
        TestGame game;
        game.start();
        askFor(game, "kvl_common_1");
        payInTheBackground(game);
        EXPECT_EQ(game.play(belongings), plus({}));
        // The limit is set after the payment, so that just the writes that follow the return are
        // counted.
        game.device.files->writesLeft = writes;
        game.play([&] { game.device.app->enterForeground(); });
        // Stops in the frame in which the writes run out, so that the kill comes right after that
        // step; 120 frames, or two seconds, is the most it waits. With no writes allowed it does
        // not wait at all.
        for (int frame = 0; frame < 120 && game.device.files->writesLeft > 0; ++frame) game.wait(1.0 / 60);
        unused = *game.device.files->writesLeft;
        game.takeErrors();  // of the saves that failed

        // The first start has to complete what was interrupted, and the second has to show that
        // nothing is granted again.
        for (int start = 0; start < 2; ++start) {
            startAgain(game);
            EXPECT_EQ(game.play(belongings), plus({150, 1, 1, 1, 1}));
            EXPECT_EQ(game.play([] { return appData()->iapsCounter; }), 1);
            EXPECT_EQ(unfinishedIn(game), 0);
        }
    }
}

TEST(SuccessPurchaseResolverTest, OnAFullDiskTheStoreKeepsThePurchaseAndTheServerDoesNotDoubleIt) {
    for (int writes = 0; writes < 12; ++writes) {
        TestGame game;
        game.start();
        askFor(game, "kvl_newpack2");
        payInTheBackground(game);
        game.device.files->writesLeft = writes;
        // Unlike in the test above, the game runs on for two seconds with the disk full, so it can
        // still reach the server although its saves fail.
        comeBack(game);
        game.takeErrors();
        startAgain(game);
        EXPECT_EQ(game.play(belongings), plus({55})) << writes << " writes";
        // At most one, not exactly one: the server may miss the purchase, but it may not count it
        // twice.
        EXPECT_LE(game.device.backend->rows("IAPs").size(), 1) << writes << " writes";
        EXPECT_LE(game.device.backend->rows("Player").at(0)["IAPs"].integer(), 1) << writes << " writes";
        EXPECT_EQ(unfinishedIn(game), 0);
    }
}

TEST(SuccessPurchaseResolverTest, WhatIsReportedTwiceIsGivenOnceAndWhatIsBoughtTwiceTwice) {
    TestGame game;
    game.start();
    // Both rounds play in the same game, so the diamonds add up: 20 after the first pack and 20 +
    // 20 = 40 after the second. In each round the same payment is reported once more before the
    // game comes back.
    for (const int diamonds : {20, 40}) {
        askFor(game, "kvl_newpack1");
        payInTheBackground(game);
        game.play([&] { game.device.shop->reportUnfinished(); });
        game.wait(1);
        comeBack(game);
        EXPECT_EQ(game.play(belongings), plus({diamonds}));
    }
}

TEST(SuccessPurchaseResolverTest, APotThatRunsEmptyWhileThePlayerPaysGivesWhatWasShown) {
    TestGame game;
    game.start();
    game.play([] { appData()->diamondsInPot = 160; });
    askFor(game, "kvl_golden_pot");
    game.play([] {
        EXPECT_TRUE(PurchaseManager::isOpen("kvl_golden_pot"));
        // The pot is emptied and saved while the purchase is open. After the restart the 160 can
        // therefore come just from the request, not from the pot.
        appData()->diamondsInPot = 0;
        appData()->write();
    });
    payInTheBackground(game);
    startAgain(game);
    EXPECT_EQ(game.play(belongings), plus({160}));
}

TEST(SuccessPurchaseResolverTest, APotThatWasPaidForBeforeAReinstallIsNotEmpty) {
    TestGame game;
    game.start();
    game.wait(1);
    // Buys at the store directly, past the purchase manager, so the game has no request that tells
    // what was shown. The new player's pot has not been filled either, and still 120 diamonds are
    // given.
    game.play([&] { game.device.shop->buy("kvl_golden_pot", ""); });
    answerStore(game, "Buy");
    EXPECT_EQ(game.play(belongings), plus({120}));
}

TEST(SuccessPurchaseResolverTest, ViewsThatFailNeitherLoseNorDoubleTheGoodsNorKeepTheAdverts) {
    TestGame game;
    game.start();
    askFor(game, "kvl_common_1");
    game.play([] {
        // The listeners are added once the request is open, so they first throw while the purchase
        // is being granted. They sit on different events to break into that work at several
        // places.
        const auto fail = on(app(), [] { throw Error("A broken view"); });
        appData()->bomb1Changed.addListener(fail);
        DiamondsManager::getInstance()->increasingDiamondEvent.addListener(fail);
        DiamondsManager::getInstance()->diamondChanged.addListener(fail);
        app()->onFirstPurchaseEvent.addListener(fail);
        app()->itemPurchasedEvent.addListener(fail);
    });
    answerStore(game, "Buy");
    EXPECT_TRUE(game.play([] { return appData()->wasAnyPurchase; }));
    game.takeErrors();
    // The broken listeners end with the old run, so this start would reveal goods that were lost
    // or are granted a second time.
    startAgain(game);
    EXPECT_EQ(game.play(belongings), plus({150, 1, 1, 1, 1}));
}

TEST(SuccessPurchaseResolverTest, AnOfferThatIsWithdrawnOrChangesWhileThePlayerPaysGivesWhatIsBetter) {
    // The better amount is chosen for each item, not for the whole offer. With 40 diamonds and 2
    // mittens shown and 10 and 3 offered later, the player gets 40 and 3. When another product
    // takes the offer's place, the 40 and 2 stay.
    for (const auto& [next, mittens] :
         {std::pair{R"({"product": "kvl_specialoffer_2"})", 2}, {R"({"diamond": 10, "mitten": 3})", 3}}) {
        TestGame game;
        game.start();
        game.play([] { offerSpecial(R"({"diamond": 40, "mitten": 2})"); });
        askFor(game, "kvl_specialoffer_1");
        game.play([&] { offerSpecial(next); });
        answerStore(game, "Buy");
        EXPECT_EQ(game.play(belongings), plus({40, 0, 0, 0, mittens})) << next;
    }
}

TEST(SuccessPurchaseResolverTest, WhatNobodyKnowsStaysWithTheStoreUntilItsContentsAreKnown) {
    TestGame game;
    game.start();
    askFor(game, "endless_offer_2");
    answerStore(game, "Buy");
    // An unknown purchase is not counted, and the store keeps it, so that it can be reported
    // again.
    EXPECT_EQ(game.play([] { return appData()->iapsCounter; }), 0);
    EXPECT_EQ(unfinishedIn(game), 1);

    game.play([] {
        // Opening a request by hand supplies the contents, 7 diamonds and 1 bomb; the purchase
        // kept by the store is then granted after the restart.
        PurchaseLedger::getInstance()->open({"endless_offer_2", "", toValue(IAPItemData{7, 1})});
    });
    game.wait(0.5);
    startAgain(game);
    EXPECT_EQ(game.play(belongings), plus({7, 1}));
    EXPECT_EQ(unfinishedIn(game), 0);
}

/// An event whose goods are known only once its configuration has come.
void openFair(TestGame& game, bool isKnown) {
    // The callbacks below capture nothing and read this static variable. It outlives a single
    // game, so each call sets it anew.
    static bool isFairKnown;
    isFairKnown = isKnown;
    game.play([] {
        auto& cards = const_cast<std::vector<Event>&>(events());
        Event& fair = *std::ranges::find(cards, "endlessOffer", &Event::name);
        fair.contents = [](std::string_view) {
            // While the contents are unknown the value is empty, the lanterns count as 0 and
            // onPurchased returns false, which leaves the purchase unfinished.
            return isFairKnown ? Value::record({{"lanterns", 3}}) : Value();
        };
        fair.onPurchased = [](const PurchaseRequest& request) {
            const int lanterns = request.contents["lanterns"].integer();
            // Lanterns are handed out as mittens, since belongings can show those.
            if (lanterns > 0) grant({{"mitten", lanterns}}, {});
            return lanterns > 0;
        };
    });
}

TEST(SuccessPurchaseResolverTest, AnEventGivesWhatItSellsOnceAndNotBeforeItKnowsWhatThatIs) {
    TestGame game;
    game.start();
    openFair(game, false);
    askFor(game, "endless_offer_2");
    answerStore(game, "Buy");
    game.play([&] { game.device.shop->reportUnfinished(); });
    game.wait(1);
    EXPECT_EQ(game.play(belongings), plus({}));
    EXPECT_EQ(game.play([] { return appData()->iapsCounter; }), 0);
    EXPECT_EQ(unfinishedIn(game), 1);

    game.killAndLaunch();
    // Must come after the launch and before the wait, so that the event knows its contents by the
    // time the kept purchase is looked at.
    openFair(game, true);
    game.waitForFirstScreen();
    // The first round finds the goods granted, and the second shows that a further report changes
    // nothing.
    for (int telling = 0; telling < 2; ++telling) {
        game.play([&] { game.device.shop->reportUnfinished(); });
        game.wait(2);
        EXPECT_EQ(game.play(belongings), plus({.mittenCount = 3}));
        EXPECT_EQ(game.play([] { return appData()->iapsCounter; }), 1);
        EXPECT_EQ(unfinishedIn(game), 0);
    }
}

TEST(SuccessPurchaseResolverTest, ASecondPurchaseWaitsForTheFirst) {
    TestGame game;
    game.start();
    askFor(game, "kvl_newpack1");
    // Asked for while the first is still unanswered. It is turned away with a message, so the
    // single answer pays for the first pack and its 20 diamonds.
    askFor(game, "kvl_newpack5");
    game.wait(1);
    EXPECT_TRUE(game->sees("One moment! Your last purchase is still on its way."));
    answerStore(game, "Buy");
    EXPECT_EQ(game.play(belongings), plus({20}));
}

}  // namespace
}  // namespace game

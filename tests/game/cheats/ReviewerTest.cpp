/*
 * Checks the dialog in which a reviewer looks at the offers for more event time. The first two
 * tests see to what opening it does to a player's data, to one who has got far and to one who is
 * new. The others go through askStore up to the store's question and then answer it with Cancel or
 * Buy.
 */
#include "core/Json.h"
#include "game/cheats/ReviewIAPsCheatDialog.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/shop/products/IAPPriceData.h"
#include "tests/game/events/build/PlacePlayer.h"

namespace game {
namespace {

// A snapshot of progress, wallet and event. It is compared as JSON, so a difference shows in full.
Value ownedThings() {
    return Value::record({{"level", appData()->maxDoneLevel()},
                          {"stars", appData()->getTotalStarCount()},
                          {"diamonds", appData()->diamondCount},
                          {"currency", buildManager()->eventData().currencyCount},
                          {"bought", BuildEventExtensionManager::saved().offerBought}});
}

/// In the reviewer's dialog, up to the store's question.
void askStore(TestGame& game, std::string_view number) {
    // Back to the map first, so that each offer is asked for from a fresh dialog.
    game.show<LevelPack>();
    showDialog<ReviewIAPsCheatDialog>(app());
    game.wait(2);
    game->tap(join("Offer ", number));
    game.wait(2);
    // The button carries the price, which is looked up by the product: number "2" gives
    // kvl_decoroffer_extratime_v2.
    game->tap(IAPPriceData::priceText(join("kvl_decoroffer_extratime_v", number)));
    game.wait(0.2);
}

TEST(ReviewerTest, WhoLooksAtTheOffersLosesNothing) {
    TestGame game;
    game.start();
    Value before;
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        playUpTo(500);
        buildManager()->eventData().currencyCount = 7;
        BuildEventExtensionManager::saved().offerBought = true;
        game.show<LevelPack>();
        before = ownedThings();
        showDialog<ReviewIAPsCheatDialog>(app());
        game.wait(2);
        game->pressBack();
        game.wait(2);
    });
    // Compared after a new launch, so what counts is what the save holds and not merely what was
    // put back in memory.
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_EQ(toJson(game.play(ownedThings)), toJson(before));
}

TEST(ReviewerTest, ANewPlayerComesFarEnough) {
    TestGame game;
    game.start();
    game.open<ReviewIAPsCheatDialog>();
    EXPECT_EQ(game.play([] { return appData()->maxDoneLevel(); }), 100);
}

TEST(ReviewerTest, EachOfferIsAProductOfTheStore) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        for (const char* number : {"1", "2", "3", "4"}) {
            askStore(game, number);
            EXPECT_THAT(game.device.prompt->question()->message,
                        testing::HasSubstr(join("kvl_decoroffer_extratime_v", number)));
            // Declined, so the next offer starts without a purchase behind it.
            game.device.prompt->answer("Cancel");
            game.wait(1);
        }
    });
}

TEST(ReviewerTest, WhatIsBoughtIsGrantedWheneverTheProgramEnds) {
    const auto ask = [](TestGame& game) {
        game.playThrough([&] {
            beginBuildEvent(game, "build");
            askStore(game, "2");
        });
    };
    const auto buy = [](TestGame& game) {
        game.device.prompt->answer("Buy");
        game.wait(2);
    };
    const auto granted = [] { return buildManager()->eventData().extensionMultiplier; };
    // The program is ended at different moments of the purchase. The multiplier may then be 1 or
    // 5, and nothing in between or beyond.
    EXPECT_THAT(outcomesOfKills(ask, buy, granted), testing::UnorderedElementsAre(1, 5));
}

}  // namespace
}  // namespace game

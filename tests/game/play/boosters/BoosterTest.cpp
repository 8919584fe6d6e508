#include "game/app/Application.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/pieces/Tile.h"
#include "game/mobile/ads/AdManager.h"
#include "game/play/boosterShop/BoosterShopDialog.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/hud/Stars.h"
#include "game/play/sale/BoosterSaleDialog.h"
#include "tests/game/play/LevelPlayer.h"
#include "tests/game/play/boosters/TimedOffer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

class BoosterTest : public PlayTest {
protected:
    static std::string buttonOf(const BoosterKind& kind) { return "booster" + std::to_string(kind.number); }
    static void own(int count) {
        for (const BoosterKind& kind : BoosterKind::all()) (appData()->*kind.setSavedCount)(count);
    }
    static Node* icon(int number) { return screen()->boosters()->icon(BoosterKind::of(number))->content(); }
};

PLAY_TEST(BoosterTest, EachIsPaidOnlyWhenTheBoardTakesIt) {
    own(2);
    for (const BoosterKind& kind : BoosterKind::all()) {
        SCOPED_TRACE(kind.name);
        start("level 20 moves 9 goals 1:99", "\noooooo\noooooo\noooooo\noooooo\noooooo\nSooooo");
        tapAndWait(buttonOf(kind));
        tapAndWait(buttonOf(kind));
        EXPECT_FALSE(boosters()->taken()) << "A second tap puts it back";
        EXPECT_EQ(sightOf(icon(kind.number)), "2");

        tapAndWait(buttonOf(kind));
        EXPECT_EQ(sightOf(icon(kind.number)), "") << "Its number has gone into the hand";
        tap({5, 0});
        game.wait(1);
        EXPECT_EQ(boosters()->taken(), &kind) << "A sock takes none";
        EXPECT_EQ(kind.owned(), 2);

        const Ref<Tile> piece = loc()->tileMatrix.getValue({0, 3});
        tap({0, 3});
        EXPECT_EQ(kind.owned(), 1);
        if (!kind.isMitten()) {
            EXPECT_EQ(loc()->tileMatrix.getValue({0, 3})->tileNum, kind.bombNum);
        }
        settle();
        EXPECT_NE(loc()->tileMatrix.getValue({0, 3}), piece.get());
        EXPECT_EQ(loc()->statistics.*kind.usedCount, 1);
        EXPECT_EQ(loc()->moves->leftMoves(), 9);
        EXPECT_FALSE(loc()->target);
    }
}

PLAY_TEST(BoosterTest, NoneIsTakenBeforeItsLevelOrWhilePiecesMove) {
    game.startLevel(10);
    waitForTip();
    tapAndWait("Skip");
    EXPECT_THROW(game->tap("booster3"), std::exception);
    swap({3, 2}, {3, 3});
    game->tap("booster2");
    EXPECT_FALSE(boosters()->taken());
    settle();
    game->tap("booster2");
    EXPECT_TRUE(boosters()->taken());
}

PLAY_TEST(BoosterTest, WhoHasFollowedItsHintIsNotAskedAgain) {
    const auto isAnyHopping = [&] { return game->tree().find("_5moves") != std::string::npos; };
    own(0);
    appData()->setBomb1Count(2);
    start("level 20 moves 5 goals 1:999");
    move();
    ASSERT_TRUE(isAnyHopping());
    tapAndWait("booster1");
    tap({0, 3});
    settle();
    EXPECT_EQ(loc()->moves->leftMoves(), 4);
    EXPECT_FALSE(isAnyHopping());
}

PLAY_TEST(BoosterTest, WhatIsBoughtIsInTheHandAndWinsThreeStars) {
    own(0);
    start("level 20 goals 1:99 stars 9000 9500 9999");
    tapAndWait("booster4");
    EXPECT_TRUE(isOpen<BoosterShopDialog>());
    EXPECT_TRUE(loc()->pause.isHeld());
    const double y = icon(4)->localToGlobal({}).y;
    app()->ads->disableAds();
    EXPECT_GT(icon(4)->localToGlobal({}).y, y) << "The lifted button follows its strip";
    tapAndWait("9");
    game.wait(1);
    EXPECT_EQ(appData()->mittenCount(), 3);
    EXPECT_EQ(boosters()->taken(), &BoosterKind::of(4));
    EXPECT_FALSE(loc()->pause.isHeld());

    loc()->outcome.isCheatedCompleted = true;
    loc()->checkOnLevelFinishing();
    EXPECT_FALSE(boosters()->taken());
    waitUntil(isOpen<CompleteDialog>, "the win");
    EXPECT_EQ(Stars(*loc()).count(), 3);
}

PLAY_TEST(BoosterTest, TheOfferComesAtTwoMovesOfEveryFourthTry) {
    appData()->setBomb2Count(0);
    for (int tries = 1; tries <= 5; ++tries) {
        start("level 20 moves 3 goals 1:99");
        EXPECT_FALSE(game->sees("-30%"));
        move();
        game.wait(1.2);
        EXPECT_EQ(game->sees("-30%"), tries == 4) << tries;
    }
    const auto isOffered = [] { return BoosterSaleManager::getInstance()->offerAfterTurn(2) != nullptr; };
    for (int tries = 6; tries <= 8; ++tries) start("level 20 moves 3 goals 1:99");
    for (const int days : {1, 3}) {
        appData()->lastBoostersPurchasedDate =
            Date{TimeUtils::now().milliseconds - TimeUtils::daystoMs(days)};
        EXPECT_EQ(isOffered(), days == 3);
    }
    own(1);
    EXPECT_FALSE(isOffered());
}

PLAY_TEST(BoosterTest, TheOfferSellsOnceAndForgetsOtherRequests) {
    own(0);
    start("level 20 goals 1:99");
    screen()->boosters()->createBoosterSale(BoosterKind::of(1));
    tapAndWait("booster4");
    EXPECT_TRUE(isOpen<BoosterShopDialog>());
    game->pressBack();
    game.wait(1);

    const int diamonds = appData()->diamondCount;
    tapAndWait("boosterSale");
    const Point buy = screen()->dialogs()[0]->panel()->childByName("buy")->localToGlobal({});
    for (int taps = 0; taps < 2; ++taps) game->tap(buy);
    game.wait(2);
    EXPECT_EQ(appData()->diamondCount, diamonds - 7);
    EXPECT_EQ(appData()->bomb1Count(), 3);
    EXPECT_TRUE(appData()->lastBoostersPurchasedDate);
    EXPECT_FALSE(screen()->isHaveActiveDialogs());
    EXPECT_FALSE(game->sees("-30%"));
    EXPECT_TRUE(boosters()->canTake());
}

PLAY_TEST(BoosterTest, ATimedOfferTakesItsDialogAlongWhenItEnds) {
    own(0);
    storeTimedOffer(3 * 3600 - 20);
    start("level 20 goals 1:99");
    tapAndWait("booster1");
    EXPECT_TRUE(isOpen<BoosterSaleDialog>());
    game.wait(20);
    EXPECT_FALSE(screen()->isHaveActiveDialogs());
    EXPECT_FALSE(fromValue<BoosterSaleLocalData>(appData()->boosterSaleData).isStored());
    tapAndWait("booster1");
    EXPECT_TRUE(isOpen<BoosterShopDialog>());
}

PLAY_TEST(BoosterTest, TheTimedRuleAsksForMovesTriesAndRest) {
    own(0);
    start("level 20 goals 1:99");
    storeTimedOffer(600);
    const auto isOffered = [](int movesLeft, int losesCount, int secondsBetween) {
        RemoteConfigSlots::instance().boosterSaleConfig =
            Value::record({{"losesCount", losesCount},
                           {"saleDelayBeforeNextInSeconds", secondsBetween},
                           {"minIos", 1},
                           {"minAndroid", 1}});
        BoosterSaleManager::getInstance()->refreshEventDataFromConfig();
        return BoosterSaleManager::getInstance()->offerAfterTurn(movesLeft) != nullptr;
    };
    EXPECT_TRUE(isOffered(3, 1, 500));
    EXPECT_TRUE(isOffered(3, 0, 500)) << "No losses are asked for";
    EXPECT_FALSE(isOffered(2, 1, 500));
    EXPECT_FALSE(isOffered(3, 4, 500)) << "It is the first try";
    EXPECT_FALSE(isOffered(3, 1, 700)) << "The last offer is too young";
    appData()->lastBoostersPurchasedDate = Date{TimeUtils::now().milliseconds - TimeUtils::daystoMs(9)};
    EXPECT_FALSE(isOffered(3, 1, 500)) << "Only days on which the player has played count";
}

PLAY_TEST(BoosterTest, ATimedOfferIsPricedFromTheShop) {
    const auto prices = [](int discount) {
        storeTimedOffer(60, discount);
        std::vector<int> result;
        for (const BoosterKind& kind : BoosterKind::all())
            result.push_back(BoosterSaleManager::getInstance()->termsOf(kind).price);
        return result;
    };
    EXPECT_THAT(prices(250), testing::Each(0));
    EXPECT_THAT(prices(-5), testing::ElementsAre(12, 20, 21, 9));
    EXPECT_THAT(prices(30), testing::ElementsAre(8, 14, 15, 6));

    own(0);
    start("level 20 goals 1:99");
    tapAndWait("booster1");
    tapAndWait("buy");
    EXPECT_EQ(boosters()->taken(), &BoosterKind::of(1));
    EXPECT_FALSE(BoosterSaleManager::getInstance()->isTimed());
}

}  // namespace
}  // namespace game

#include "game/kit/texts/LanguageData.h"
#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"
#include "tests/game/events/storySale/StorySalePlayer.h"
#include "tests/support/Sight.h"

/// What a player sees of the sale.
namespace game {
namespace {

/// What is on a card: bombs, crosses, diamonds, colour bombs and mittens; its discount, and its price.
constexpr const char *FREE = " | 1 | Free", *SECOND = " | 1 | 1 | 30 | 1 | 1 | -60% | $1.99",
                     *THIRD = " | 3 | 3 | 70 | 3 | 3 | -70% | $3.99";

std::string dialogSays() { return sightOf(openDialog<StorySaleDialog>()->content(), {"icon_check"}); }

void take(TestGame& game, std::string_view pack) {
    game->tap(pack);
    if (pack != "pack 1") answerStore(game, "Buy");
    game.wait(3);
}

/// By its icon on the map.
void reopen(MapTest& test) {
    while (!test.map()->dialogs().empty()) test.closeDialog();
    test.game->tap("storySale");
    waitForDialog<StorySaleDialog>(test.game);
    test.game.wait(1);
}

MAP_TEST(StorySaleDialogTest, EachPageOfTheBookGoesWhenItIsTaken) {
    const std::string story = "The Lost Star | 3 days | Help the star on its way home!",
                      lastWords = " | Every page wakes with its gift";
    meetTheSale(game, true);
    EXPECT_EQ(dialogSays(), story + lastWords + FREE + SECOND + THIRD);
    EXPECT_FALSE(StorySaleDialog::open(app())) << "It is open";
    take(game, "pack 2");
    EXPECT_EQ(dialogSays(), story + lastWords + FREE + THIRD);
    take(game, "pack 1");
    reopen(*this);
    EXPECT_EQ(dialogSays(), story + lastWords + THIRD);
    take(game, "pack 3");
    EXPECT_EQ(dialogSays(), story);
    reopen(*this);
    EXPECT_EQ(dialogSays(), story);
    closeSale(game);
    EXPECT_EQ(sightOf(EventMap::get().icon("storySale")), "3 days");
}

MAP_TEST(StorySaleDialogTest, EachCardOfTheShortOneGetsATick) {
    const std::string title = "Just for you! | 2 days", freeTaken = " | 1 | [icon_check_c1]",
                      thirdTaken = " | 3 | 3 | 70 | 3 | 3 | [icon_check_c1]";
    meetTheSale(game, false);
    EXPECT_EQ(dialogSays(), title + FREE + SECOND + THIRD);
    take(game, "pack 1");
    EXPECT_EQ(dialogSays(), title + freeTaken + SECOND + THIRD);
    take(game, "pack 3");
    EXPECT_EQ(dialogSays(), title + freeTaken + SECOND + thirdTaken);
    reopen(*this);
    EXPECT_EQ(dialogSays(), title + freeTaken + SECOND + thirdTaken);
}

MAP_TEST(StorySaleDialogTest, SpeaksThePlayersLanguageAndKnowsWhoHasPaidBefore) {
    appData()->setCurrLangNum(GERMAN);
    appData()->wasAnyPurchase = true;
    meetTheSale(game, false);
    EXPECT_EQ(dialogSays(),
              "Nur für dich! | 2 Tage | 1 | Gratis | 4 | 4 | 80 | 4 | 4 | -25% | $11.99 | "
              "6 | 6 | 130 | 6 | 6 | -35% | $15.99");
}

/// Two quick taps, for nothing and for money.
MAP_TEST(StorySaleDialogTest, APackThatIsTakenCannotBeTakenAgain) {
    for (const bool isBook : {false, true}) {
        StorySaleSaveData::getInstance()->clear();
        meetTheSale(game, isBook);
        const int bombs = appData()->bomb1Count();
        sale()->takeFreePack();
        sale()->takeFreePack();
        EXPECT_EQ(appData()->bomb1Count(), bombs + 1);
        game->tap("pack 2");
        answerStore(game, "Buy", 0.1);
        EXPECT_THROW(game->tap("pack 2"), Error);
        closeSale(game);
    }
}

MAP_TEST(StorySaleDialogTest, ThanksForAFirstPurchaseWhenItHasClosed) {
    meetTheSale(game, false);
    take(game, "pack 2");
    EXPECT_FALSE(openDialog<AdsRemovedSuccessDialog>());
    closeSale(game);
    EXPECT_TRUE(openDialog<AdsRemovedSuccessDialog>());
}

}  // namespace
}  // namespace game

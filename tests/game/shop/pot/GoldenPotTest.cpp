/*
 * Follows the golden pot through its whole cycle: wins put diamonds in, the pot can be bought from
 * its mark of 120, is full at 160 and is emptied 48 hours after that or by a purchase. Small tests
 * check the amount drawn for a win and the frame of the progress bar. The others play in a level
 * or on the map with a PotPlayer, move the clock and compare the saved counters with the rows sent
 * to the backend. Several of them turn on the moment when the time runs out, above all while a
 * payment is still open.
 */
#include <set>

#include "game/app/AppLayers.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/menu/MainMenu.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/shop/pot/PotDialog.h"
#include "game/shop/pot/PotHowToPlay.h"
#include "game/shop/pot/PotProgressBar.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/shop/Shopper.h"
#include "tests/game/shop/pot/PotPlayer.h"

namespace game {
namespace {

using Pot = GoldenPotManager;

class GoldenPotTest : public PlayTest {
protected:
    void passHours(double hours) {
        game.device.time->setNow(game.device.time->now() + TimeUtils::hoursToMS(hours));
    }
    template <typename T>
    static bool isOnMap() {
        // Asks the map for its dialogs, not the level screen, because the pot's windows are opened
        // there.
        return LevelPack::current()->isHaveDialogByClass<T>();
    }
    Value lastRow(std::string_view className) {
        // The row is sent in the background and needs a moment to arrive. If none came, an empty
        // value is returned, so the caller's comparison fails without a crash.
        game.wait(1);
        const Value::List rows = game.device.backend->rows(className);
        return rows.empty() ? Value() : rows.back();
    }

    PotPlayer pot{game};
};

PLAY_TEST(GoldenPotTest, AWinIsWorthMoreWithMovesLeftAndWhenItWasHard) {
    const struct {
        // A row has the win, the diamonds already in the pot and the amounts that may be drawn.
        // The room up to 160 limits them: with 155 in the pot only 5 are left, and with 170 the
        // result is 0 and not a negative number.
        Pot::Win win;
        int inPot;
        std::set<int> amounts;
    } rows[] = {{{4}, 0, {5, 6}},      {{5}, 0, {7, 8, 9}},        {{9}, 0, {7, 8, 9}},
                {{10}, 0, {10}},       {{4, true}, 0, {7, 8, 9}},  {{5, true}, 0, {10, 11, 12}},
                {{10, true}, 0, {13}}, {{30, true, true}, 0, {1}}, {{5}, 155, {5}},
                {{5}, 170, {0}}};
    for (const auto& [win, inPot, amounts] : rows) {
        appData()->diamondsInPot = inPot;
        std::set<int> drawn;
        // If three amounts are equally likely, 60 draws miss one of them with a chance below one
        // in a billion, so the set can be compared exactly.
        for (int draw = 0; draw < 60; ++draw) drawn.insert(Pot::drawAmount(win));
        EXPECT_EQ(drawn, amounts) << win.movesLeft;
    }
}

TEST(PotProgressBarTest, StopsAtTheFrameOfItsPercent) {
    // The bar has 100 frames counted from 0. 120 of 160 diamonds are 75 percent and stop at frame
    // 74; a single diamond is less than one percent and must stay at 0, not fall below it.
    for (const auto& [diamonds, frame] : {std::pair{0, 0}, {1, 0}, {120, 74}, {160, 99}})
        EXPECT_EQ(PotProgressBar::frameFor(diamonds), frame);
}

PLAY_TEST(GoldenPotTest, WinsFromLevelFiftyFillItAndTheLevelAlwaysEnds) {
    // The rows build on each other and can't be reordered. The third fills the pot and starts its
    // 48 hours; 47 hours later a win changes nothing, and one hour after that the pot is emptied
    // before the win adds 10.
    const struct {
        int level, before, hoursLater, after;
    } wins[] = {{49, 20, 0, 20}, {52, 20, 0, 30}, {52, 155, 0, 160}, {52, 160, 47, 160}, {52, 160, 1, 10}};
    for (const auto& [level, before, hoursLater, after] : wins) {
        appData()->diamondsInPot = before;
        passHours(hoursLater);
        pot.win(level);
        // Below level 50 the end phase is released at once. From there on it is still held back
        // right after the win, and the wait that follows proves that it is released later.
        EXPECT_EQ(loc()->outcome.forceBombExplode, level < 50) << "the end phase waits for the pot";
        waitUntil(isOpen<CompleteDialog>, "the end of the level");
        EXPECT_EQ(appData()->diamondsInPot, after) << level << " " << before;
    }
    const Value::List rows = game.device.backend->rows("BankAccumulation");
    // Only wins that really added something are reported: 20 to 30, 155 to 160 and 0 to 10. The
    // second tells the 5 that fitted in, and the third already belongs to the next iteration.
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(excerpt(rows[1], {"state", "iteration", "currencyAmount"}),
              R"({"state":"full","iteration":0,"currencyAmount":5})");
    EXPECT_EQ(rows[2]["iteration"].integer(), 1);
}

PLAY_TEST(GoldenPotTest, LeavingTheLevelTakesTheOverlayAlongButNotItsDiamonds) {
    pot.win(52);
    // Short enough to leave while the overlay is still playing. The diamonds are already saved by
    // then, so they don't depend on its end.
    game.wait(0.6);
    game.show<MainMenu>();
    EXPECT_EQ(app()->layers->dialog->childCount(), 0);
    EXPECT_EQ(appData()->diamondsInPot, 10);
    // Gives steps that the overlay had planned for later the time to run, now that its level is
    // gone.
    game.wait(6);
}

PLAY_TEST(GoldenPotTest, BelowItsMarkNothingIsBought) {
    pot.openPot(119);
    tapAndWait("buyPot");
    EXPECT_TRUE(game->sees(getText("not_available_pot_desc")));
    // One diamond short of the mark the tap only explains why, and the store isn't asked.
    EXPECT_EQ(game.device.prompt->question(), nullptr);
    Pot::addDiamonds(1);
    EXPECT_TRUE(Pot::isPotAvailableForBuy()) << "exactly its mark is enough";
}

PLAY_TEST(GoldenPotTest, ItsDiamondsGoIntoTheWalletAndItBeginsAnew) {
    pot.openPot(130);
    tapAndWait("buyPot");
    answerStore(game, "Buy");
    // The player owns 30 diamonds before the purchase and gets the whole content of the pot on
    // top.
    EXPECT_EQ(appData()->diamondCount, 30 + 130);
    EXPECT_EQ(appData()->diamondsInPot, 0);
    EXPECT_EQ(appData()->potPurchasesCount, 1);
    EXPECT_FALSE(appData()->seenHalfFullPot);
    EXPECT_FALSE(isOnMap<PotDialog>());
    EXPECT_FALSE(game->sees("130"));
    const Value row = lastRow("BankPurchase");
    // The pot was never full, so there is no time since it was filled and the field is null.
    EXPECT_EQ(excerpt(row, {"state", "diamondsAmount", "timeAfterFill"}),
              R"({"state":"halfFull","diamondsAmount":130,"timeAfterFill":null})");
    EXPECT_EQ(row["transactionId"]["objectId"].text(), lastRow("IAPs")["objectId"].text());
}

PLAY_TEST(GoldenPotTest, ItIsNotEmptiedWhileThePlayerPays) {
    Pot::addDiamonds(160);
    passHours(47.9);
    pot.openPot(0);
    tapAndWait("buyPot");
    // 47.9 + 0.2 = 48.1 hours, so the pot's time runs out while the store's question is open.
    // Leaving the game and coming back must not empty it either.
    passHours(0.2);
    game.goAway(5);
    game.wait(1);
    answerStore(game, "Buy");
    EXPECT_EQ(appData()->diamondCount, 30 + 160);
    EXPECT_EQ(appData()->potIteration, 1);
    EXPECT_NEAR(lastRow("BankPurchase")["timeAfterFill"].real(), 48.1 * 3600, 60);
}

PLAY_TEST(GoldenPotTest, WhoCancelsAfterItsTimeFindsItEmpty) {
    Pot::addDiamonds(160);
    // Ten seconds before the end. The wait of 12 seconds below carries the game past it in real
    // play, not by a jump of the clock.
    passHours(48 - 10.0 / 3600);
    pot.openPot(0);
    tapAndWait("buyPot");
    game.wait(12);
    // The open payment holds back the emptying. It is made up for as soon as the player cancels.
    ASSERT_EQ(appData()->diamondsInPot, 160);
    answerStore(game, "Cancel");
    game.wait(1);
    EXPECT_EQ(appData()->diamondsInPot, 0);
    EXPECT_FALSE(isOnMap<PotDialog>());
}

PLAY_TEST(GoldenPotTest, WhenItsTimeRunsOutItIsEmptiedAndItsWindowCloses) {
    Pot::addDiamonds(160);
    passHours(48 - 10.0 / 3600);
    pot.openPot(0);
    ASSERT_EQ(appData()->diamondsInPot, 160);
    game.wait(12);
    EXPECT_EQ(appData()->diamondsInPot, 0);
    EXPECT_EQ(appData()->potPurchasesCount, 0);
    // Running out of time keeps this mark, while a purchase resets it.
    EXPECT_TRUE(appData()->seenHalfFullPot);
    EXPECT_FALSE(isOnMap<PotDialog>());
}

PLAY_TEST(GoldenPotTest, ItsStoryCanBeLeftAtOnceAndNeverOutlivesIt) {
    pot.openPot(0);
    game->tap("btn_I");
    // The story has only just begun after 0.2 seconds, and leaving it must already work.
    game.wait(0.2);
    tapAndWait("continue");
    EXPECT_FALSE(isOnMap<PotHowToPlay>());
    tapAndWait("btn_I");
    // The pot's window is removed while the story is open over it; the story has to go along and
    // leave no active dialog behind.
    LevelPack::current()->removeDialogByClass<PotDialog>();
    EXPECT_FALSE(LevelPack::current()->isHaveActiveDialogs());
}

PLAY_TEST(GoldenPotTest, TheMapIntroducesIt) {
    playUpTo(50);
    // Must be cleared before the map is shown, as the map looks at it when it decides whether to
    // introduce the pot.
    appData()->seenEmptyPot = false;
    game.show<LevelPack>();
    game->waitFor(getText("pot_dialog_title"));
}

}  // namespace
}  // namespace game

/*
 * Buys presents for candies in the map's dialog and checks the stock, the bubbles, the counters
 * and what the back key does. Each story starts in the open dialog with a chosen number of
 * candies, and most trades are a tap on a buy button followed by unwrap. The stock changes with
 * the purchase and not with the unwrapping, which is why it is compared before and after. The last
 * tests kill the game during a trade and check the progress bar without a dialog.
 */
#include <climits>
#include <gmock/gmock.h>

#include "game/app/AppLayers.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/map/hud/StarsCounter.h"
#include "game/shop/DiamondsShopFacade.h"
#include "game/shop/candies/CandiesCounter.h"
#include "game/shop/candies/CandiesDialog.h"
#include "game/shop/candies/CandyIcon.h"
#include "tests/game/rewards/Gifts.h"
#include "tests/game/shop/candies/CandyPlayer.h"
#include "tests/support/Trials.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Candies, bombs, cross bombs, colour bombs and mittens.
using Belongings = std::array<int, 5>;

// The order has to match the alias above, since the tests compare by position.
Belongings belongings() {
    const AppData* data = appData();
    return {data->collectibleCount(), data->bomb1Count(), data->bomb2Count(), data->bomb3Count(),
            data->mittenCount()};
}

class CandiesDialogControllerTest : public testing::Test {
protected:
    void withCandies(int candies, const std::function<void()>& story) {
        game.start();
        game.settle();
        game.playThrough([&] {
            openCandies(game, candies);
            // Opening the map and the dialog may send events too; the stories should see only
            // their own.
            game.device.telemetry->sent.clear();
            story();
        });
    }
    // The tap counts only once the prompt is up, and the three seconds let the items fly off
    // before the next button is pressed.
    void unwrap() {
        game->waitFor("Tap to continue");
        game->tap(screenMiddle());
        game.wait(3);
    }
    static bool isOpen() { return shownScreen()->isHaveDialogByClass<CandiesDialog>(); }

    TestGame game;
};

TEST_F(CandiesDialogControllerTest, EachPresentHasItsPriceAndItsGifts) {
    // While no collection runs, candies stand in for its items.
    const std::tuple<const char*, const char*, Belongings> trades[] = {
        {"buy 1", "present1_idle", {95, 3, 2, 2, 2}},
        {"buy 2", "present2_idle", {84, 5, 2, 2, 4}},
        {"buy 3", "present3_idle", {71, 5, 3, 3, 7}}};
    // Each row continues from the one before. The third present costs 25 and gives back 12
    // candies, so 84 becomes 71.
    withCandies(100, [&] {
        EXPECT_TRUE(appData()->seenCandyTip1);
        for (const auto& [button, present, afterwards] : trades) {
            game->tap(button);
            // Checked straight after the tap, before the present has opened: price and gifts are
            // booked together. The same check after unwrap makes sure nothing is credited twice.
            EXPECT_EQ(belongings(), afterwards);
            game.wait(2);
            EXPECT_THAT(game->tree(), testing::HasSubstr(present));
            unwrap();
            EXPECT_EQ(belongings(), afterwards);
            EXPECT_TRUE(isOpen());
        }
        EXPECT_TRUE(game->sees("71/25"));
        EXPECT_EQ(game.device.audio->started["TakeGiftS"], 6);
    });
}

TEST_F(CandiesDialogControllerTest, TheLastCandiesBuyAPresentAndThenThereAreNotEnough) {
    withCandies(5, [&] {
        // The price is exactly the 5 candies owned, so this must succeed and leave zero.
        game->tap("buy 1");
        unwrap();
        EXPECT_THAT(game.device.telemetry->events("analytics"),
                    testing::UnorderedElementsAre("currency_spend", "booster_earned"));
        // Cleared again, because the refused purchase that follows must not send anything.
        game.device.telemetry->sent.clear();
        game->tap("buy 1");
        game.wait(1);
        EXPECT_TRUE(game->sees("Not enough"));
        EXPECT_THAT(belongings(), ElementsAre(0, 3, 2, 2, 2));
        EXPECT_THAT(game.device.telemetry->events("analytics"), IsEmpty());
        game.wait(3);
        EXPECT_FALSE(game->sees("Not enough"));
    });
}

TEST_F(CandiesDialogControllerTest, OneBubbleShowsAtATime) {
    withCandies(0, [&] {
        // Returns how often "12", a gift in the third present, is on screen, and whether the
        // refusal is.
        const auto bubblesAfter = [&](const char* tapped) {
            game->tap(tapped);
            game.wait(0.4);
            return std::pair{std::ranges::count(game->texts(), "12"), game->sees("Not enough")};
        };
        EXPECT_THAT(bubblesAfter("present 3"), testing::Pair(1, false));
        // A tap while a bubble is up only puts it away, so the refusal needs a second tap on the
        // same button.
        EXPECT_THAT(bubblesAfter("buy 2"), testing::Pair(0, false));
        EXPECT_THAT(bubblesAfter("buy 2"), testing::Pair(0, true));
        EXPECT_THAT(bubblesAfter("present 3"), testing::Pair(0, false));
    });
}

TEST_F(CandiesDialogControllerTest, WhileAPresentOpensNothingElseActs) {
    withCandies(100, [&] {
        game->tap("buy 1");
        EXPECT_THROW(game->tap("buy 2"), std::exception);
        game.wait(2);
        // Neither the back key nor a minute away may close the dialog or lose the present. 95
        // candies afterwards mean that one price was paid.
        game->pressBack();
        game.goAway(60);
        unwrap();
        EXPECT_EQ(appData()->collectibleCount(), 95);
        EXPECT_TRUE(isOpen());
        game->pressBack();
        game.wait(1);
        EXPECT_FALSE(isOpen());
    });
}

TEST_F(CandiesDialogControllerTest, OneCounterAtATimeStandsInTheCorner) {
    withCandies(77, [&] {
        const auto seen = [&] {
            game.wait(1.5);
            std::string counters;
            // Only nodes at full alpha count. Two counters at once would join into one longer
            // string, which matches none of the expected ones.
            player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
                if (node->alpha() == 1 && dynamic_cast<CandiesCounter*>(node->view())) counters += "candies";
                if (node->alpha() == 1 && dynamic_cast<StarsCounter*>(node->view())) counters += "stars";
            });
            return counters;
        };
        EXPECT_EQ(seen(), "candies");
        DiamondsShopFacade::getInstance()->openShopDialog(false);
        EXPECT_EQ(seen(), "");
        game->pressBack();
        EXPECT_EQ(seen(), "candies");
        game->pressBack();
        EXPECT_EQ(seen(), "stars");
    });
}

TEST_F(CandiesDialogControllerTest, APresentEndsWithTheMap) {
    withCandies(100, [&] {
        game->tap("buy 1");
        game.wait(1);
        // Leaves in the middle of the opening. The layer has to be emptied and the back key
        // unlocked, and the gifts stay because they were booked at the tap.
        game.show<Screen>(ScreenNames::EMPTY);
        EXPECT_EQ(app()->layers->diamonds->childCount(), 0);
        EXPECT_FALSE(AndroidBackButton::getInstance()->isLocked());
        EXPECT_THAT(belongings(), ElementsAre(95, 3, 2, 2, 2));
    });
}

TEST(CandiesTradeTest, KilledAtAnyWriteThePlayerHasTheCandiesOrThePresent) {
    // The third present turns 25 candies into 25 - 25 + 12 = 12 and adds one cross bomb, one
    // colour bomb and three mittens.
    const Belongings before{25, 2, 2, 2, 2}, traded{12, 2, 3, 3, 5};
    const auto openWith25 = [](TestGame& game) {
        game.settle();
        game.playThrough([&] { openCandies(game, 25); });
    };
    const auto trade = [](TestGame& game) {
        game->tap("buy 3");
        game.wait(2.5);
    };
    // The sets must be equal, so both outcomes have to occur and no third one may, such as candies
    // gone without the gifts.
    EXPECT_EQ(outcomesOfKills(openWith25, trade, belongings), (std::set{before, traded}));
}

TEST(CandyIconTest, ItsBarIsFullAtThePriceOfTheLargestPresent) {
    // The frames follow 99 * candies / 25 rounded down: 12 candies give 47.52 and so 47. Above the
    // price it stays at 99, and INT_MAX must not overflow on the way.
    for (const auto& [candies, frame] : {std::pair{0, 0}, {1, 3}, {12, 47}, {25, 99}, {INT_MAX, 99}})
        EXPECT_EQ(CandyIcon::progressFrame(candies), frame);
}

}  // namespace
}  // namespace game

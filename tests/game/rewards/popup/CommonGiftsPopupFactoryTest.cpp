/*
 * Shows the gift popup on the menu and checks how long it stays, that its hiding is reported once,
 * and where it stands relative to its place. The show helper puts it in the middle of the screen
 * and counts its hide events in hidings, which the stories read after their waits. The grid behind
 * the popup is tested on its own, without a game.
 */
#include <gmock/gmock.h>

#include "game/rewards/popup/CommonGiftsPopupFactory.h"
#include "game/rewards/popup/PopupItemTransform.h"
#include "tests/game/rewards/Gifts.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

class CommonGiftsPopupFactoryTest : public testing::Test {
protected:
    void onTheMenu(const std::function<void()>& story) {
        game.start();
        game.settle();
        game.playThrough(story);
    }
    ExpeditionPrizePopup* show(const std::vector<GiftData>& gifts, CommonGiftsPopupFactory factory = {}) {
        ExpeditionPrizePopup* popup = shownScreen()->addChild(factory.createPrizePopup(gifts));
        popup->setPosition(screenMiddle());
        // Added before the animation starts, so that no hiding can go uncounted.
        popup->hideAnimationCompleted.addListener(always([this] { ++hidings; }));
        popup->startShowAnimation();
        return popup;
    }

    TestGame game;
    // Adds up over all popups of a test, so a story that shows several has to reset it.
    int hidings = 0;
};

TEST_F(CommonGiftsPopupFactoryTest, ABubbleStaysThreeSeconds) {
    onTheMenu([&] {
        const Group* bubble = show({{"bomb1", 120}, {"vertical_time", 30}, {"house", 77}})->content();
        game.wait(3.1);
        EXPECT_EQ(bubble->alpha(), 1);
        EXPECT_THAT(game->texts(), testing::IsSupersetOf({"120", "30 m", "77"}));
        // Still opaque at 3.1 seconds and gone at 3.5, so the fade has to fit between these.
        game.wait(0.4);
        EXPECT_EQ(bubble->alpha(), 0);
        EXPECT_EQ(hidings, 1);
    });
}

TEST_F(CommonGiftsPopupFactoryTest, HiddenEarlyItTellsOnce) {
    onTheMenu([&] {
        for (const double seconds : {0.1, 1.0}) {
            hidings = 0;
            ExpeditionPrizePopup* popup = show({{"bomb1", 1}});
            game.wait(seconds);
            popup->startHideAnimation();
            game.wait(0.25);
            EXPECT_EQ(hidings, 1);
            // Outlasts the three seconds after which the popup would hide by itself, so a second
            // report from that would be counted here.
            game.wait(5);
            EXPECT_EQ(hidings, 1);
            EXPECT_EQ(popup->content()->alpha(), 0);
        }
    });
}

TEST_F(CommonGiftsPopupFactoryTest, ItsPointerIsAtItsPlace) {
    using enum PopupAlign;
    onTheMenu([&] {
        const auto areaOf = [&](CommonGiftsPopupFactory factory) {
            const Rectangle area = show(assortedGifts(3), factory)->content()->bounds(nullptr);
            // Measured from the popup's place, the pointer is at zero: the bottom edge normally,
            // the top edge when it hangs upside down.
            return Rectangle{area.x - screenMiddle().x, area.y - screenMiddle().y, area.width, area.height};
        };
        for (const auto& [align, left] :
             {std::pair{CENTER, -300}, {LEFT, -120}, {RIGHT, -440}, {CORNER_RIGHT, -520}}) {
            const Rectangle area = areaOf({.alignPosition = align});
            EXPECT_NEAR(area.x, left, 1);
            EXPECT_NEAR(area.y + area.height, 0, 1);
        }
        const Rectangle hanging = areaOf({.isUpsideDown = true, .scale = 0.5});
        EXPECT_NEAR(hanging.y, 0, 1);
        // CENTER puts the left edge at -300, which makes the full width 600, and a scale of 0.5
        // leaves 300.
        EXPECT_NEAR(hanging.width, 300, 1);
    });
}

TEST(PopupItemTransformTest, GiftsStandInRowsOfFiveAtMost) {
    const auto sizeOf = [](const std::vector<GiftData>& gifts) {
        const auto grid = PopupItemTransform::getElementTransform(gifts);
        return Point{grid.elementsWidth, grid.elementsHeight};
    };
    // Number of gifts, columns, rows. Six gifts make 3 by 2 and not a row of five with one left
    // over. Seven make 4 by 2, which is 720 by 360 with cells of 180.
    const std::tuple<int, int, int> shapes[] = {{1, 1, 1}, {5, 5, 1},  {6, 3, 2},  {7, 4, 2},
                                                {8, 4, 2}, {10, 5, 2}, {11, 5, 3}, {16, 5, 4}};
    for (const auto& [count, columns, rows] : shapes)
        EXPECT_EQ(sizeOf(assortedGifts(count)), Point(180 * columns, 180 * rows)) << count;

    std::vector<GiftData> gifts = assortedGifts(3);
    // One collection_item enlarges all cells from 180 to 220: four take 880, and the last stands
    // at 3 * 220 + 20 = 680.
    gifts.push_back({"collection_item", 4});
    EXPECT_EQ(sizeOf(gifts), Point(880, 220));
    EXPECT_EQ(PopupItemTransform::getElementTransform(gifts).positions.back(), Point(680, 20));
}

}  // namespace
}  // namespace game

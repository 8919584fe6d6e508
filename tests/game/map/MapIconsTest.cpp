/*
 * Checks where the map's icons stand at its edges. The tests change rows of the shared table of
 * icons, so that a chosen set is made whatever the game's own makers would do, and then read names
 * and places back from the columns on screen. A change to the table has to come before the step
 * that makes the icons, be it enter or an event.
 */
#include "game/app/AppLayers.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/map/hud/IconColumn.h"
#include "game/map/hud/IconLift.h"
#include "game/map/hud/LevelPackUIElementsContainer.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

void makeUpIcons(const Names& names) {
    for (const std::string_view name : names)
        rowOf(MapIcons::all(), name).create = [](IconColumn&) -> QuickView* {
            const Ref icon = make<QuickView>();
            icon->addChild(makeTouchArea({0, 0, 220, 250}));
            return icon;
        };
}

// Asks the column for each name in the table and sorts those it has by y, which grows downwards.
Names fromTheTop(const IconColumn* column) {
    Names names;
    for (const MapIcon& row : MapIcons::all())
        if (column->icon(row.name)) names.push_back(row.name);
    std::ranges::sort(names, {}, [&](std::string_view name) { return column->icon(name)->content()->y(); });
    return names;
}

MAP_TEST(MapIconsTest, IconsStandInTheirOrderAndCloseUp) {
    // With the other makers gone, an empty left column after 39 levels shows that the candies are
    // still held back; after 40 they stand among the made-up icons.
    for (MapIcon& row : MapIcons::all())
        if (row.name != "candies") row.create = {};
    playUpTo(39);
    enter();
    EXPECT_THAT(fromTheTop(map()->uiElements()->edge(MapIcon::LEFT)), IsEmpty());

    playUpTo(40);
    makeUpIcons({"streak", "travel", "expedition", "competition", "fortuneWheel", "pot", "awesomeDeal",
                 "seasonPass"});
    enter();
    IconColumn *left = map()->uiElements()->edge(MapIcon::LEFT),
               *right = map()->uiElements()->edge(MapIcon::RIGHT);
    // Not the order in which the names were given above, so it is the column's own.
    EXPECT_THAT(fromTheTop(left), ElementsAre("candies", "competition", "expedition", "travel", "streak"));
    EXPECT_THAT(fromTheTop(right), ElementsAre("fortuneWheel", "pot", "awesomeDeal", "seasonPass"));

    const double place = left->icon("travel")->content()->y();
    // Both icons are fourth in their columns, and the right one stands 16 lower.
    EXPECT_EQ(right->icon("seasonPass")->content()->y(), place + 16);
    left->icon("travel")->destroy();
    EXPECT_EQ(left->icon("streak")->content()->y(), place);

    makeUpIcons({"storySale"});
    // The column is arranged anew and not just added to: awesomeDeal leaves, and the wheel falls
    // from first place to third.
    app()->onlineTimeManager->onTimeReceivedEvent.dispatch();
    EXPECT_THAT(fromTheTop(right), ElementsAre("pot", "storySale", "fortuneWheel", "seasonPass"));
}

MAP_TEST(MapIconsTest, NoColumnReachesTheButtonsBelow) {
    playUpTo(40);
    Names all;
    for (const MapIcon& row : MapIcons::all())
        if (row.side != MapIcon::CORNER) all.push_back(row.name);
    makeUpIcons(all);
    enter();
    const Rectangle settings = map()->uiElements()->content()->childByName("settings")->bounds(nullptr);
    for (const auto side : {MapIcon::LEFT, MapIcon::RIGHT})
        EXPECT_LT(map()->uiElements()->edge(side)->content()->bounds(nullptr).bottom(), settings.y) << side;
    const IconColumn* row = map()->uiElements()->edge(MapIcon::ROW);
    EXPECT_GT(row->icon("levelUp")->content()->x(), settings.right());
}

MAP_TEST(MapIconsTest, ALiftedIconStaysAboveTheDialogsWhenItIsMadeAnew) {
    playUpTo(40);
    makeUpIcons({"fortuneWheel"});
    enter();
    Group* layer = Controller::appLayers()->diamonds;
    int timesGone = 0;
    const Ref lift = map()->uiElements()->lift("fortuneWheel", layer, always([&] { ++timesGone; }));
    // Holding the old icon keeps it alive, so that the new one cannot get its address and the
    // comparison below tells them apart.
    const Ref<QuickView> before = lift->icon();
    const Point place = before->content()->localToGlobal({});
    map()->updateUiIcons();
    EXPECT_NE(lift->icon(), before.get());
    EXPECT_TRUE(layer->contains(lift->icon()->content()));
    EXPECT_EQ(lift->icon()->content()->localToGlobal({}), place);

    // Being replaced by the update does not count as being gone; being destroyed does.
    EXPECT_EQ(timesGone, 0);
    lift->icon()->destroy();
    EXPECT_EQ(timesGone, 1);
    map()->updateUiIcons();
    lift->dispose();
    EXPECT_TRUE(map()->content()->contains(lift->icon()->content()));
}

}  // namespace
}  // namespace game

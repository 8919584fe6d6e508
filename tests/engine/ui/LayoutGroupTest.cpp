/*
 * Lays out pictures of known sizes in layout groups and compares the resulting rectangles and box
 * sizes with sums worked out by hand. The table test puts its groups on the stage and runs a frame
 * before it reads them. The other two keep their groups off the stage and run no frame, so there
 * the layout has to answer at once.
 */
#include "engine/ui/LayoutGroup.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

class LayoutGroupTest : public DisplayTest {};

std::vector<Rectangle> places(const Group* group) {
    std::vector<Rectangle> all;
    for (int i = 0; i < group->childCount(); ++i) all.push_back(group->childAt(i)->bounds(group));
    return all;
}

TEST_F(LayoutGroupTest, PlacesItsChildren) {
    struct Case {
        const char* name;
        Layout layout;
        std::vector<Rectangle> places;  // of pictures of 100 × 40, 60 × 60 and 20 × 20
        Point box;
    };
    // The second case puts the lower edges on one line: the tallest picture is 60, so the others
    // start at 60 - 40 = 20 and 60 - 20 = 40. In the last one the gap of -10 pulls rows together:
    // 2 + 40 - 10 = 32, then 32 + 60 - 10 = 82.
    const Case cases[] = {
        {"one below the other",
         {.gapY = 10, .horizontal = Align::CENTER},
         {{0, 0, 100, 40}, {20, 50, 60, 60}, {40, 120, 20, 20}},
         {100, 140}},
        {"side by side",
         {.columns = Layout::ALL, .gapX = 5, .vertical = Align::END},
         {{0, 20, 100, 40}, {105, 0, 60, 60}, {170, 40, 20, 20}},
         {190, 60}},
        {"in two columns",
         {.columns = 2, .gapX = 5, .gapY = 10},
         {{0, 0, 100, 40}, {105, 0, 60, 60}, {0, 70, 20, 20}},
         {165, 90}},
        {"overlapping, with margins",
         {.gapY = -10, .left = 1, .top = 2, .right = 3, .bottom = 4},
         {{1, 2, 100, 40}, {1, 32, 60, 60}, {1, 82, 20, 20}},
         {104, 106}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        LayoutGroup* group = root->addChild(make<LayoutGroup>(test.layout));
        group->addChild(picture(100, 40));
        // Scaled to 60 × 60, and the next one has its pivot moved, so the group must go by bounds
        // and not by plain size and position.
        group->addChild(picture(30, 30))->setScale(2);
        group->addChild(picture(20, 20))->alignPivot();
        frame();
        EXPECT_EQ(places(group), test.places);
        EXPECT_EQ((Point{group->boxWidth(), group->boxHeight()}), test.box);
        EXPECT_EQ(group->bounds(group), (Rectangle{0, 0, test.box.x, test.box.y}));
    }
}

TEST_F(LayoutGroupTest, TellsTheGroupAroundIt) {
    LayoutGroup* outer = make<LayoutGroup>();
    LayoutGroup* inner = outer->addChild(make<LayoutGroup>());
    Image* below = outer->addChild(picture(10, 10));
    inner->addChild(picture(100, 100));
    EXPECT_EQ(below->y(), 100);
    EXPECT_EQ(outer->boxHeight(), 110);
    inner->removeChildren();
    EXPECT_EQ(below->y(), 0);
}

TEST_F(LayoutGroupTest, CanBeShrunkUntilItFits) {
    LayoutGroup* row = make<LayoutGroup>(Layout{.columns = Layout::ALL, .gapX = 10});
    for (int i = 0; i < 5; ++i) row->addChild(picture(100, 100));
    double scale = 1;
    // Five pictures and four gaps take 540, then 490, 440 and at last 390 at a scale of 0.7.
    while (row->boxWidth() > 400) {
        scale -= 0.1;
        for (int i = 0; i < row->childCount(); ++i) row->childAt(i)->setScale(scale);
        row->layoutNow();
    }
    EXPECT_NEAR(scale, 0.7, 1e-6);
    EXPECT_NEAR(row->width(), 390, 1e-6);
}

}  // namespace

}  // namespace engine

/*
 * Checks the layout views by where touches land and what bounds they report, on a stage with a
 * full-size picture at the bottom. The fixture adds that picture before each test, so a touch that
 * reaches it shows that nothing above caught it. The selection and lock tests rest on this check,
 * while the tests for boxes, rows and scrolling compare coordinates and limits. A selection and a
 * lock outlive the call that makes them, so each test ends them itself.
 */
#include "game/kit/views/layout/AutoAlignContainer.h"
#include "game/kit/views/layout/BlackSelection.h"
#include "game/kit/views/layout/CollisionUtil.h"
#include "game/kit/views/layout/ExtendedScrollContainer.h"
#include "game/kit/views/layout/LockImage.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class FrameworkDisplayTest : public ViewsTest {
protected:
    FrameworkDisplayTest() {
        below = root->addChild(picture(1536, 2048));
        // Index 0 puts the picture under whatever the root already holds, so it can't hide another
        // child from a touch.
        root->setChildIndex(below, 0);
    }

    bool reachesBelow(Point point) { return display->stage()->hit(point) == below; }

    BlackSelection* selection() {
        return make<BlackSelection>(app()->uiAtlas, app()->uiLib, 1536, 2048)
            ->addParent(app()->layers->dialog);
    }

    Image* below;
};

TEST_F(FrameworkDisplayTest, ASelectionDarkensAllButItsAreas) {
    // near starts at x 250, inside left, which ends at 300. The two are cleared as one box from
    // 100 to 450 and 200 to 600, hence 350 * 400 and four strips, as for a single area.
    const Rectangle left{100, 200, 200, 300}, right{900, 400, 100, 100}, lower{150, 1000, 400, 50},
        near{250, 300, 200, 300};
    const struct {
        const char* name;
        Rectangle first;
        std::optional<Rectangle> second;
        int strips;
        double clear;
    } cases[] = {
        {"one", left, {}, 4, 200 * 300},
        {"side by side", left, right, 7, 200 * 300 + 100 * 100},
        {"the other way round", right, left, 7, 200 * 300 + 100 * 100},
        {"one above the other", lower, left, 7, 400 * 50 + 200 * 300},
        {"overlapping", left, near, 4, 350 * 400},
    };
    for (const auto& test : cases) {
        BlackSelection* dark = selection()->selectArea(test.first);
        if (test.second) dark->selectSecondaryArea(*test.second);
        dark->create();
        const auto* strips = static_cast<Group*>(dark->childAt(0));
        EXPECT_EQ(strips->childCount(), test.strips) << test.name;
        double area = 0;
        for (int i = 0; i < strips->childCount(); ++i) {
            const Rectangle strip = strips->childAt(i)->bounds(nullptr);
            area += strip.width * strip.height;
        }
        // A gap between the strips would make the sum too small and an overlap too large.
        EXPECT_NEAR(area, 1536 * 2048 - test.clear, 1e-3) << test.name;
        // With no second area the first is tried twice. The point lies one unit inside the lower
        // left corner, (101, 499) for left.
        for (const Rectangle& clear : {test.first, test.second.value_or(test.first)})
            EXPECT_TRUE(reachesBelow({clear.x + 1, clear.bottom() - 1})) << test.name;
        // Left of every area but level with the top of left, so a strip beside the hole has to
        // catch it.
        EXPECT_FALSE(reachesBelow({50, 210})) << test.name;
        // The next round makes a new selection, which throws while this one still exists.
        dark->destroy();
    }
}

TEST_F(FrameworkDisplayTest, ASelectionComesAndGoesAndIsAlone) {
    const Ref<Image> button = root->addChild(picture(100, 100, 300, 300));
    root->setChildIndex(button, 1);
    // An untouchable selection still clears the object's area but catches touches there, until
    // makeSelectionTouchable lets them through.
    const Ref<BlackSelection> dark =
        selection()->selectObject(button)->makeSelectionUntouchable()->setOpacity(0.5)->tween(0.3)->create();
    EXPECT_THROW(selection(), Error);
    EXPECT_DOUBLE_EQ(dark->alpha(), 0);
    wait(0.3);
    EXPECT_DOUBLE_EQ(dark->alpha(), 0.5);
    const auto reachesButton = [&](Point point) { return display->stage()->hit(point) == button; };
    EXPECT_FALSE(reachesButton({350, 350}));
    dark->makeSelectionTouchable();
    EXPECT_TRUE(reachesButton({350, 350}));
    // The hole follows the moved button when reselectObject is called, and the finished fade
    // doesn't start again.
    button->setX(600);
    dark->reselectObject();
    EXPECT_TRUE(reachesButton({650, 350}));
    EXPECT_DOUBLE_EQ(dark->alpha(), 0.5);

    dark->hide();
    // Hiding takes time as well: the selection still has its parent after 0.25 seconds and has
    // left it by 0.35.
    wait(0.25);
    EXPECT_NE(dark->parent(), nullptr);
    wait(0.1);
    EXPECT_EQ(dark->parent(), nullptr);
    // Making another one without an error shows that the hidden selection has given up its place.
    selection()->destroy();
}

TEST_F(FrameworkDisplayTest, ASelectionUndoesItsParentsScaleOnlyWhenAsked) {
    const Ref<Group> small = root->addChild(make<Group>());
    small->setScale(0.5);
    // Half of 1536 is 768, as the parent's scale applies by default. AUTO cancels it and brings
    // back the full 1536.
    BlackSelection* dark = selection()->addParent(small)->selectArea({100, 200, 200, 300})->create();
    EXPECT_NEAR(dark->bounds(nullptr).width, 768, 1e-3);
    dark->addParent(small, BlackSelection::Scale::AUTO);
    EXPECT_NEAR(dark->bounds(nullptr).width, 1536, 1e-3);
    dark->destroy();
}

TEST_F(FrameworkDisplayTest, ALockImageStaysAsLongAsSomebodyHoldsIt) {
    // The point is in the last row of the 2048 high picture, so a lock that ends short of the
    // bottom edge is noticed.
    const auto isLocked = [&] { return !reachesBelow({800, 2047}); };
    LockImage::add();
    EXPECT_TRUE(isLocked());
    LockImage::remove();
    EXPECT_FALSE(isLocked());

    Hold one = LockImage::hold(), other = LockImage::hold();
    // remove() doesn't end what a Hold keeps; the lock goes with the release of the last one.
    LockImage::remove();
    one.release();
    EXPECT_TRUE(isLocked());
    other.release();
    EXPECT_FALSE(isLocked());

    LockImage::lockWith(below);
    // The same key counts once: a single unlockWith is enough after two calls, though remove()
    // doesn't lift it.
    LockImage::lockWith(below);
    LockImage::remove();
    EXPECT_TRUE(isLocked());
    LockImage::unlockWith(below);
    EXPECT_FALSE(isLocked());

    one = LockImage::hold();
    // Force ends the lock even though one has not been released.
    LockImage::removeByForce();
    EXPECT_FALSE(isLocked());
}

TEST_F(FrameworkDisplayTest, BoxesOverlapWhenTheyTouch) {
    const Ref<Group> group = root->addChild(make<Group>());
    // Scaled by 2, the first picture covers 0 to 20 on the stage and meets the other at the corner
    // (20, 20). Boxes are compared on the stage, and a shared corner counts.
    group->setScale(2);
    const Ref<Image> one = group->addChild(picture(10, 10)), other = root->addChild(picture(10, 10, 20, 20));
    EXPECT_TRUE(CollisionUtil::overlap(one, other));
    other->setX(20.1);
    EXPECT_FALSE(CollisionUtil::overlap(one, other));
    other->removeFromParent();
    // A picture that has left the stage has no place to compare, so this is an error and not a
    // plain false.
    EXPECT_THROW(CollisionUtil::overlap(one, other), Error);
    EXPECT_THROW(CollisionUtil::overlap(nullptr, one), Error);

    const Image* catcher = CollisionUtil::createBlackBackInvisibleImage(one, 2, 3);
    // The factors 2 and 3 widen the 10 by 10 picture about its centre: 20 wide from -5, 30 high
    // from -10. The group's scale has no part in it.
    EXPECT_EQ(catcher->bounds(nullptr), (Rectangle{-5, -10, 20, 30}));
}

TEST_F(FrameworkDisplayTest, ARowStaysCentredOnItsPlace) {
    const Ref<AutoAlignContainer> row = root->addChild(make<AutoAlignContainer>());
    row->setPosition(768, 100);
    // This is the step from one left edge to the next: 0, 350, 700. The row is 800 wide and begins
    // at 768 - 400 = 368.
    row->distributedWidthRaw = 350;
    for (int i = 0; i < 3; ++i) row->addChild(picture(100, 80));
    EXPECT_DOUBLE_EQ(row->childAt(2)->x(), 700);
    EXPECT_EQ(row->bounds(nullptr), (Rectangle{368, 100, 800, 80}));
    row->distributedWidthRaw = 300;
    // The factor shrinks the pictures but not the step: 2 * 300 + 50 = 650 wide, from 768 - 325 =
    // 443.
    row->rearrangeChildren(0.5);
    EXPECT_EQ(row->bounds(nullptr), (Rectangle{443, 100, 650, 40}));
}

TEST_F(FrameworkDisplayTest, AScrollContainerGoesFartherThanItsContentButNotTooFast) {
    const Ref<ExtendedScrollContainer> list = root->addChild(make<ExtendedScrollContainer>(500, 500));
    list->content()->addChild(picture(500, 4000));
    frame();
    EXPECT_DOUBLE_EQ(list->maxScrollY(), 3500);
    EXPECT_DOUBLE_EQ(list->maxScrollX(), 0);
    // The offsets widen the range beyond the content: 3500 + 340 down and 0 - 60 to the left.
    list->maxScrollPositionOffsetY = 340;
    list->minScrollPositionOffsetX = 60;
    EXPECT_DOUBLE_EQ(list->maxScrollY(), 3840);
    EXPECT_DOUBLE_EQ(list->minScrollX(), -60);

    list->speedMax = 500;
    // NaN leaves the horizontal position alone. Reaching 2000 in half a second would take a speed
    // of 4000, so the limit holds the list near 500.
    list->throwTo(std::nan(""), 2000, 0.5);
    wait(1);
    EXPECT_NEAR(list->scrollY(), 500, 1);
    EXPECT_DOUBLE_EQ(list->scrollX(), 0);
}

}  // namespace
}  // namespace game

/*
 * Checks the helpers that place, size and re-parent objects. The star lies in a group of scale 0.5
 * and has a place, scale and pivot of its own, so a helper that leaves one of them out of its sums
 * gives itself away. Several tests compare where the star is seen on the screen before and after a
 * change.
 */
#include "game/kit/texts/TextFieldWithShadow.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/Transform.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class TransformTest : public ViewsTest {
protected:
    TransformTest() {
        half = root->addChild(make<Group>());
        half->setPosition(100, 50);
        half->setScale(0.5);
        star = half->addChild(picture(40, 20, 30, 10));
        star->setScale(0.8);
        star->setPivot(7, 3);
    }

    /// Where the star is seen.
    void expectSeen(const Rectangle& place) {
        const Rectangle now = star->bounds(nullptr);
        EXPECT_NEAR(now.x, place.x, 1e-9);
        EXPECT_NEAR(now.y, place.y, 1e-9);
        EXPECT_NEAR(now.width, place.width, 1e-9);
        EXPECT_NEAR(now.height, place.height, 1e-9);
    }

    Ref<Group> half;
    Ref<Image> star;
};

TEST_F(TransformTest, SetsWhatIsGivenAndASizeLast) {
    // The scale makes the star 80 wide, then the width, applied last, stretches it to 100; the
    // height keeps the scale of 2.
    Transform::set(star, {.x = 200, .scale = 2, .width = 100});
    EXPECT_EQ(star->position(), (Point{200, 10}));
    EXPECT_DOUBLE_EQ(star->width(), 100);
    EXPECT_DOUBLE_EQ(star->scaleY(), 2);
    Transform::set(star, {.rotation = 90});
    EXPECT_DOUBLE_EQ(star->rotation(), std::numbers::pi / 2);

    TextFieldWithShadow* text = make<TextFieldWithShadow>(TextFieldWithShadowFormat{"abcd", 20});
    Transform::set(text, {.color = 0x000001, .textMaxWidth = 20});
    EXPECT_EQ(text->frontTextField->color(), 0x000001);
    EXPECT_EQ(text->backTextField->color(), 0x000000);
    EXPECT_DOUBLE_EQ(text->backTextField->width(), 20);
}

TEST_F(TransformTest, ObjectsStandStillWhileTheirPivotOrParentChanges) {
    const Rectangle seen = star->bounds(nullptr);
    Transform::centerPivotAndCompensatePos(star);
    EXPECT_DOUBLE_EQ(star->pivotX(), 20);
    expectSeen(seen);
    // The group's scale goes into the star's own, 0.5 * 0.8 = 0.4, and comes out again when
    // changeParent brings it back.
    Transform::swapParent(star, root, 0);
    EXPECT_EQ(root->childIndex(star), 0);
    EXPECT_DOUBLE_EQ(star->scale(), 0.4);
    expectSeen(seen);
    Transform::resetPivotAndCompensatePos(star);
    expectSeen(seen);
    Transform::changeParent(star, half);
    EXPECT_DOUBLE_EQ(star->scale(), 0.8);
    expectSeen(seen);
    // Unlike changeParent, this keeps the star's own scale of 0.8. Root doesn't halve it, so the
    // star is seen twice as large from the same corner.
    Transform::moveToAnotherParent(star, root);
    expectSeen({seen.x, seen.y, 2 * seen.width, 2 * seen.height});
}

TEST_F(TransformTest, FindsPlacesInOtherSpaces) {
    // For the star, the point counts from its place in the parent, without its own scale or pivot:
    // 100 + 0.5 * (30 + 2) = 116. For the group, it lies in the group's own space: 100 + 0.5 * 2 =
    // 101.
    EXPECT_EQ(Transform::getLocalCoordinates(root, star, {2, 4}), (Point{116, 57}));
    EXPECT_EQ(Transform::getLocalCoordinates(root, half, {2, 4}), (Point{101, 52}));
    star->setPivot(0, 0);
    Transform::stretchToScreen(star);
    expectSeen({0, 0, 1536, 2048});

    star->removeFromParent();
    EXPECT_THROW(Transform::stretchToScreen(star), ArgumentError);
    EXPECT_THROW(Transform::swapParent(star, root), Error);
}

}  // namespace
}  // namespace game

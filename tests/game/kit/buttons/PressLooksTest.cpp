/*
 * Touches pictures and buttons and compares the pose, filter or colour they take with the one they
 * had before. Some tests call a touch effect's began and ended by hand, others send fingers to the
 * stage, so the effect is checked both alone and inside a button. Where a look is animated, time
 * has to pass between the touch and the check. A target must return to its own pose, which needn't
 * be scale 1 at (0, 0).
 */
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/DisplayContainerButton.h"
#include "game/kit/buttons/SimpleButton.h"
#include "game/kit/buttons/press/TouchEffectContainer.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/kit/texts/SmartTextField.h"
#include "tests/game/kit/buttons/ButtonsTest.h"

namespace game {
namespace {

constexpr double SPRING_TIME = 0.26;

class PressLooksTest : public ButtonsTest {
protected:
    static void expectPose(const Node* node, double scaleX, double scaleY, Point place) {
        EXPECT_NEAR(node->scaleX(), scaleX, 1e-6);
        EXPECT_NEAR(node->scaleY(), scaleY, 1e-6);
        EXPECT_NEAR(node->x(), place.x, 1e-6);
        EXPECT_NEAR(node->y(), place.y, 1e-6);
    }
    /// Times that aren't whole frames.
    void pass(double seconds) { frame(seconds); }
};

// The picture is 40 x 20 at scale 2 and 36 x 18 at 1.8. To shrink about its middle it moves by
// half the loss, (2, 1), from (100, 50) to (102, 51). With the default origin only the scale
// changes. After dispose() the effect no longer acts, so the last onTouchEnded() leaves the
// picture small.
TEST_F(PressLooksTest, AnEffectShrinksItsTargetAndBringsItBack) {
    const Ref<Image> icon = root->addChild(picture(20, 10, 100, 50));
    icon->setScale(2);
    const auto effect = make<TouchEffectProcessor>(icon.get());
    effect->onTouchBegan();
    wait(SPRING_TIME + 0.1);
    expectPose(icon, 1.8, 1.8, {102, 51});
    effect->onTouchEnded();
    wait(SPRING_TIME + 0.1);
    expectPose(icon, 2, 2, {100, 50});

    effect->setUseDefaultOrigin(true)->onTouchBegan();
    wait(SPRING_TIME + 0.1);
    expectPose(icon, 1.8, 1.8, {100, 50});
    effect->dispose();
    effect->onTouchEnded();
    wait(SPRING_TIME + 0.1);
    expectPose(icon, 1.8, 1.8, {100, 50});
}

TEST_F(PressLooksTest, AnEffectThatEndsInAShortTapShrinksNothingFurther) {
    const Ref<Image> icon = root->addChild(picture(20, 10));
    const auto effect = make<TouchEffectProcessor>(icon.get());
    effect->onTouchBegan();
    effect->onTouchEnded();
    effect->dispose();
    wait(SPRING_TIME + 0.1);
    expectPose(icon, 1, 1, {0, 0});
}

// A touch lasts 0.05 here, far less than the spring, so the next one starts in the middle of a
// motion. Were the rest pose read anew at such a moment, twenty taps would add up to a drift. The
// scales -0.7 and 1 show that a mirrored, uneven picture keeps its sign and proportions.
TEST_F(PressLooksTest, FastTapsLeaveNothingSmallerOrMisshapen) {
    const Ref<Image> icon = root->addChild(picture(20, 10, 100, 50));
    icon->setScaleX(-0.7);
    const auto effect = make<TouchEffectProcessor>(icon.get());
    const Ref<DisplayContainerButton> button = root->addChild(make<DisplayContainerButton>(
        picture(200, 100), Point{500, 500}, nullptr, DisplayContainerButton::CENTERED));
    button->setScale(1.25);
    for (int i = 0; i < 20; ++i) {
        effect->onTouchBegan();
        press(500, 500);
        wait(0.05);
        effect->onTouchEnded();
        lift(500, 500);
        wait(0.05);
    }
    wait(0.4);
    expectPose(icon, -0.7, 1, {100, 50});
    expectPose(button, 1.25, 1.25, {500, 500});
}

TEST_F(PressLooksTest, AnEffectAddsItsFilterToTheTargetsOwn) {
    const Ref<Image> icon = picture(20, 10);
    const auto grey = ColorMatrix().adjustSaturation(-1);
    icon->setFilter(grey);
    const Ref<TouchEffectProcessor> effect = TouchEffectFactory::createGeneralTouchEffectProcessor(icon);
    effect->onTouchBegan();
    effect->onTouchBegan();  // with a second finger
    // The second began adds no second darkening, and a single end takes it off again.
    EXPECT_EQ(*icon->filter(), grey.then(ColorMatrix().adjustBrightness(-0.1)));
    effect->onTouchEnded();
    EXPECT_EQ(*icon->filter(), grey);
    icon->removeFilter();
    effect->onTouchBegan();
    EXPECT_NE(icon->filter(), nullptr);
    effect->onTouchEnded();
    EXPECT_EQ(icon->filter(), nullptr);
}

TEST_F(PressLooksTest, AnythingTouchedCanDriveAnEffect) {
    const Ref<Image> area = root->addChild(picture(1000, 1000)),
                     label = root->addChild(picture(100, 50, 1200, 0));
    const auto watcher = make<TouchEffectContainer>(area.get());
    tap(500, 500);
    watcher->setTouchEffectProcessor(TouchEffectFactory::createGeneralTouchEffectProcessor(label));
    press(500, 500);
    wait(SPRING_TIME + 0.1);
    EXPECT_DOUBLE_EQ(label->scaleX(), 0.9);
    lift(500, 500);
    wait(SPRING_TIME + 0.1);
    // A second dispose() must do no harm, and the press after it must leave the label at 1.
    watcher->dispose();
    watcher->dispose();
    press(500, 500);
    wait(0.1);
    EXPECT_DOUBLE_EQ(label->scaleX(), 1);
}

// The scale changes by an amount, not by a factor: the front goes from 0.8 and 0.6 to 0.643 and
// 0.443, which is 0.157 less on both axes. Places move relative to the start, so the face goes
// from x 10 to 21 while the back goes from 0 to 11.
TEST_F(PressLooksTest, ButtonsBounceFromTheirOwnSizeAndPlace) {
    const Ref<Image> back = picture(200, 100), front = picture(50, 50);
    front->setScaleX(0.8);
    front->setScaleY(0.6);
    const Ref<TwoDisplaysButton> two = root->addChild(
        ButtonUtil::createDisplayObjectsButton(back, front, Point{500, 500}, nullptr, PressLook::MOTION));
    const Ref<Image> face = picture(200, 100, 10, 0);
    root->addChild(make<DisplayContainerButton>(face.get(), Point{800, 500}));
    const Ref<DisplayContainerButton> centred = root->addChild(make<DisplayContainerButton>(
        picture(200, 100), Point{1200, 500}, nullptr, DisplayContainerButton::CENTERED));
    press(510, 510, 0);
    press(850, 510, 1);
    press(1200, 500, 2);

    pass(0.0825);
    expectPose(back, 0.887, 0.887, {11, 12});
    expectPose(front, 0.643, 0.443, {0, 0});
    expectPose(face, 0.887, 0.887, {21, 12});
    expectPose(centred, 0.887, 0.887, {1200, 500});
    // Only one finger is lifted. The centred button, still held, goes on in step with the back, so
    // the bounce comes to rest after 0.33 in all whether or not the finger leaves.
    lift(510, 510, 0);
    pass(0.1485);
    expectPose(back, 1.02, 1.02, {-2, -2});
    expectPose(front, 0.957, 0.757, {0, 0});
    expectPose(centred, 1.02, 1.02, {1200, 500});
    pass(0.099);
    expectPose(back, 1, 1, {0, 0});
    expectPose(front, 0.8, 0.6, {0, 0});
    expectPose(face, 1, 1, {10, 0});
    expectPose(centred, 1, 1, {1200, 500});
}

TEST_F(PressLooksTest, ALabelIsShadedAndGetsItsColourBack) {
    const Ref<TwoDisplaysButton> button = root->addChild(ButtonUtil::createDisplayTextButton(
        picture(200, 100), {.text = "Next", .color = 0xFFEE00, .hasShadow = true}, Point{500, 500}, nullptr));
    button->setLabelShading(true);
    // The cast relies on the button having been made with a text. Without one there is no front
    // display, as the end of this test shows.
    const Ref<TextField> label = static_cast<SmartTextField*>(button->frontDisplay())->front();
    press(510, 510);
    wait(0.2);
    EXPECT_EQ(label->color(), TwoDisplaysButton::labelShadingColor);
    lift(510, 510);
    wait(0.4);
    EXPECT_EQ(label->color(), 0xFFEE00u);

    const Ref<TwoDisplaysButton> plain =
        ButtonUtil::createDisplayTextButton(picture(10, 10), {}, std::nullopt, nullptr);
    plain->labelOffset({0, -6});
    EXPECT_EQ(plain->frontDisplay(), nullptr);
}

// The text touches the right edge, 400, for top_right and the left edge, 0, otherwise. Its middle
// lies at half the height, 50.
TEST_F(PressLooksTest, ASkipTextStandsOnTheSideOfItsCorner) {
    for (const auto& [corner, isRight] :
         {std::pair{"top_right", true}, {"bottom_left", false}, {"", false}}) {
        const auto button = make<SimpleButton>(Point{}, "Skip", nullptr, 400, 100, corner);
        const Rectangle text = button->childAt(1)->bounds(button);
        EXPECT_DOUBLE_EQ(isRight ? text.right() : text.x, isRight ? 400 : 0) << corner;
        EXPECT_DOUBLE_EQ(text.y + text.height / 2, 50);
    }
}

}  // namespace
}  // namespace game

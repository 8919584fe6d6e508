/*
 * Checks the size, lights, colours and touches of the glossy buttons on a stage without real
 * artwork. The fixture lays an atlas of bare sizes under them, so the expected widths and
 * positions can be worked out from those numbers. Tests then press, lift and wait through
 * ButtonsTest, and read the result from backSprite and foreSprite.
 */
#include "game/kit/buttons/glossy/ButtonWithGlares.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "tests/game/kit/buttons/ButtonsTest.h"

namespace game {
namespace {

/// Pictures of the sizes that the buttons are drawn for.
class GlossyButtonsTest : public ButtonsTest {
protected:
    GlossyButtonsTest() {
        const std::pair<const char*, Point> pictures[] = {{"btn_green_long_bg1", {88, 180}},
                                                          {"btn_green_long_bg2", {24, 180}},
                                                          {"btn_blue_bg", {216, 221}},
                                                          {"btn_wide", {432, 442}},
                                                          {"blik_btn", {52, 34}},
                                                          {"blik_btn2", {60, 44}},
                                                          {"icon", {100, 100}}};
        std::string regions;
        // All regions start at 0 0 and may overlap, because only their names and sizes are used
        // here.
        for (const auto& [name, size] : pictures)
            regions += join("<SubTexture name='", name, "' x='0' y='0' width='", size.x, "' height='", size.y,
                            "'/>");
        app()->uiAtlas =
            make<Atlas>(make<TexturePage>(512, 512), join("<TextureAtlas>", regions, "</TextureAtlas>"));
    }

    LargeButton* addLong(const LargeButtonData& data, ButtonBase::TouchFunction onTap = {}) {
        return root->addChild(LargeButton::create(GreenLargeButton, data, std::move(onTap)));
    }
    // The index follows the order in which the back is built. In a long button the first three
    // parts are the back itself and the lights come after them; in a round one part 1 is the
    // light.
    static Node* part(const ButtonBase* button, int index) { return button->backSprite->childAt(index); }
    static double scaleOf(const Node* button) { return button->bounds(nullptr).width; }
};

TEST_F(GlossyButtonsTest, ALongButtonIsAsWideAsItsTextOrAsItIsTold) {
    const double text = 280;  // ten letters at this size, with the room around them
    const struct {
        LargeButtonData data;
        double width;
    } cases[] = {
        {{.text = ""}, 176},
        {{.text = "", .minSize = 260}, 436},
        {{.text = "0123456789", .width = 400}, 400},
        {{.text = "0123456789", .width = 900}, 900},
    };
    for (const auto& [data, width] : cases) {
        const Ref<LargeButton> button = addLong(data);
        EXPECT_NEAR(button->backSprite->width(), width, 0.01) << data.text << data.minSize << data.width;
        // The text has to shrink into a narrow button, with at least 60 left free.
        EXPECT_LE(button->foreSprite->width(), width - 60);
        free(button);
    }
    const Ref<LargeButton> button = addLong({.text = "0123456789"});
    EXPECT_DOUBLE_EQ(button->backSprite->width(), 176 + button->foreSprite->width());
    EXPECT_GT(button->foreSprite->width(), text);
}

TEST_F(GlossyButtonsTest, TheTextOfASaleKeepsItsSizeBesideTheBooster) {
    LargeButtonKind kind = DiscountLargeButton(PictureName{"icon"});
    kind.color = colors::GREEN;
    const Ref<LargeButton> button = root->addChild(LargeButton::create(kind, {.x = 160, .text = "-30%"}, {}));
    const Rectangle text = button->foreSprite->bounds(root);
    // The text is centred at 0.65 of 320, which is 208, to leave room for the booster on the left.
    // A vertical scale of 1 below shows that it was not shrunk for that.
    EXPECT_NEAR(text.x + text.width / 2, 0.65 * 320, 0.01);
    EXPECT_EQ(part(button, 6)->position(), (Point{70, 90}));
    EXPECT_EQ(button->txtWithShadow()->frontTextField->scaleY(), 1);
}

TEST_F(GlossyButtonsTest, NeedsNothingBeforeItsBack) {
    struct Bare : ButtonBase {
        using ButtonBase::ButtonBase;
        // Leaves foreSprite null, so creating the button and adding it to the stage must do
        // without one.
        void createFore() override {}
    };
    EXPECT_FALSE(root->addChild(make<Bare>(0, 0, nullptr))->foreSprite);
}

TEST_F(GlossyButtonsTest, ShrinksAndSpringsBackHoweverFastOneTaps) {
    int taps = 0;
    const Ref<LargeButton> button = addLong({.x = 500, .y = 500, .text = "Yes", .width = 400}, count(taps));
    // Taken before any touch, as the measure for everything below: pressed, the width of 400 falls
    // to 0.86 of it, which is 344.
    const Rectangle atRest = button->backSprite->bounds(nullptr);
    EXPECT_DOUBLE_EQ(atRest.x + atRest.width / 2, 500);
    EXPECT_DOUBLE_EQ(atRest.y + atRest.height / 2, 500);
    const Ref<TextField> text = button->txtWithShadow()->frontTextField;

    press(500, 500);
    wait(0.2);
    EXPECT_NEAR(button->backSprite->bounds(nullptr).width, 0.86 * atRest.width, 0.01);
    EXPECT_EQ(static_cast<Mesh*>(part(button, 0))->color(), 0x9B9B9Bu);
    EXPECT_EQ(text->color(), GreenLargeButton.color.pressedText);
    EXPECT_DOUBLE_EQ(part(button, 3)->alpha(), 0.25);
    lift(500, 500);
    // These taps come while the button is still moving. If one took the half shrunk size for the
    // size at rest, the button would end up smaller than it began.
    for (int i = 0; i < 10; ++i) {
        wait(0.05);
        tap();
    }
    wait(0.4);
    EXPECT_NEAR(button->backSprite->bounds(nullptr).width, atRest.width, 0.01);
    EXPECT_EQ(static_cast<Mesh*>(part(button, 0))->color(), WHITE);
    EXPECT_EQ(text->color(), WHITE);
    EXPECT_DOUBLE_EQ(part(button, 3)->x(), 400 - 72);
    // One long press and ten quick taps, with none lost to the animation.
    EXPECT_EQ(taps, 11);
}

TEST_F(GlossyButtonsTest, OneThatIsOffTakesNoNoticeOfFingers) {
    openScreen();
    int taps = 0;
    const Ref<LargeButton> button =
        addLong({.x = 500, .y = 500, .text = "Yes", .withGlares = false}, count(taps));
    // Without glares only the three parts of the back are left.
    EXPECT_EQ(button->backSprite->childCount(), 3);
    button->setEnabled(false);
    press(500, 500);
    wait(0.2);
    EXPECT_EQ(static_cast<Mesh*>(part(button, 0))->color(), WHITE);
    lift(500, 500);
    EXPECT_FALSE(screen->isTouchLocked());
    stepScreen(6);
    button->setEnabled(true);
    // Pressed at 500 and lifted at 600. The count of 1 after the next tap shows that neither this
    // drag nor the press while switched off was taken.
    tap(500, 500, 100);
    EXPECT_FALSE(screen->isTouchLocked()) << "A drag is none of its business";
    tap();
    EXPECT_EQ(taps, 1);
    stepScreen(6);
    button->removeListener();
    tap();
    EXPECT_EQ(taps, 1);
}

TEST_F(GlossyButtonsTest, LightsFitTheRoundButtonTheyLieOn) {
    const auto light = [&](PictureName back) {
        const Ref<ImageCircleButton> button =
            ImageCircleButton::create(PurpleCircleButton(back), {.icon = PictureName{"icon"}}, nullptr);
        // The icon is 100 wide and sits in the middle: at 58 on a back of 216, at 166 on one of
        // 432.
        EXPECT_EQ(button->foreSprite->x(), (button->backSprite->width() - 100) / 2);
        return part(button, 1)->position();
    };
    EXPECT_EQ(light(ui::btn_blue_bg), (Point{130, 16}));
    // This back is twice as large in both directions, so the place of the light doubles too, from
    // 130 16 to 260 32.
    EXPECT_EQ(light(PictureName{"btn_wide"}), (Point{260, 32}));
    const Ref<ImageCircleButton> plain =
        ImageCircleButton::create(OneImageButton(ui::btn_blue_bg), {}, nullptr);
    EXPECT_EQ(plain->backSprite->childCount(), 1);
}

TEST_F(GlossyButtonsTest, AMovieAtTheBackPlaysAtEveryPress) {
    const Ref<MovieButtonWithGlares> button =
        root->addChild(make<MovieButtonWithGlares>(500, 500, nullptr, sample::glow, glares::CIRCLE));
    auto* movie = static_cast<Movie*>(part(button, 0));
    EXPECT_EQ(movie->numFrames(), 10);
    // The ten frames run through once when the button appears and stay at the last, numbered 9. A
    // press starts them afresh.
    wait(0.5);
    EXPECT_EQ(movie->frame(), 9);
    const Rectangle shown = movie->bounds(nullptr);
    // Touches just inside the corner of the movie's own bounds, so the test need not know how the
    // movie lies around 500 500.
    press(shown.x + 1, shown.y + 1);
    EXPECT_EQ(movie->frame(), 1);
    lift(500, 500);
    wait(0.5);
    EXPECT_EQ(movie->frame(), 9);
    EXPECT_EQ(part(button, 1)->position(), (Point{130, 16}));
}

}  // namespace
}  // namespace game

/*
 * Sends taps, drags and holds to buttons and counts how often their callbacks run. Two separate
 * limits decide whether a tap acts: one shared by the buttons of an open screen, which runs out in
 * screen steps, and a button's own rest, which runs out in time. Without openScreen() the shared
 * limit doesn't apply, which the test of fast repeats relies on. The rest covers looks, switching
 * off, and a button that is freed by its own callback.
 */
#include "game/kit/buttons/TextButton.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/names/ui.h"
#include "tests/game/kit/buttons/ButtonsTest.h"

namespace game {
namespace {

class TouchButtonTest : public ButtonsTest {
protected:
    // The callback keeps a reference to the counter, so the counter has to live as long as the
    // button can be tapped.
    TouchButton* addButton(int& taps, Point place = {500, 500}) {
        return root->addChild(make<TouchButton>(sample::b, sample::a, place, always([&taps] { ++taps; })));
    }
};

// The expected counts add up over the cases: drags of 0, 99 and -99 count, 100 and 400 don't. Only
// the finger's first and last places matter, so the detour to (900, 900) and the button's own move
// don't spoil the last tap.
TEST_F(TouchButtonTest, ATapEndsNearItsStartWhereverTheButtonIs) {
    int taps = 0;
    const Ref<TouchButton> button = addButton(taps);
    const struct {
        double drag;
        int taps;
    } cases[] = {{0, 1}, {99, 2}, {-99, 3}, {100, 3}, {400, 3}};
    for (const auto& [drag, expected] : cases) {
        tap(500, 500, drag);
        EXPECT_EQ(taps, expected) << drag;
        EXPECT_FALSE(button->isPressed());
    }
    press(500, 500);
    move(900, 900);
    button->setX(100);
    lift(505, 505);
    EXPECT_EQ(taps, 4);
}

TEST_F(TouchButtonTest, OneTapOfAScreenActsAtATime) {
    openScreen();
    int first = 0, second = 0;
    addButton(first);
    addButton(second, {800, 500});
    press(500, 500, 0);
    press(800, 500, 1);
    lift(500, 500, 0);
    lift(800, 500, 1);
    EXPECT_EQ(second, 0);
    // The shared limit lasts six steps. The tap refused after five doesn't start it afresh, as one
    // more step is enough.
    stepScreen(5);
    tap(800);
    EXPECT_EQ(second, 0);
    stepScreen(1);
    tap(800);
    EXPECT_EQ(first + second, 2);
}

TEST_F(TouchButtonTest, RestsAfterATapIfItIsTold) {
    openScreen();
    int taps = 0, others = 0;
    addButton(taps)->lockAfterTouch(0.5);
    addButton(others, {800, 500});
    tap();
    wait(0.3);
    stepScreen(6);
    tap();
    EXPECT_EQ(taps, 1);
    tap(800);
    EXPECT_EQ(others, 0) << "The refused tap keeps others from acting as well";
    // 0.3 and 0.25 make 0.55, just past the button's rest of 0.5. The six steps also end the limit
    // shared by the screen.
    wait(0.25);
    stepScreen(6);
    tap();
    EXPECT_EQ(taps, 2);
}

TEST_F(TouchButtonTest, TapsEverFasterWhileItIsHeld) {
    int taps = 0;
    const Ref<TouchButton> button = addButton(taps);
    // Steps the button by hand and returns only the taps of this stretch. Over a long press the
    // rate grows from 7 taps in 35 steps to one a step and then five a step.
    const auto hold = [&](int steps) {
        taps = 0;
        for (; steps > 0; --steps) button->step();
        return taps;
    };
    EXPECT_EQ(hold(10), 0);
    press(500, 500);
    EXPECT_EQ(hold(4), 0);
    EXPECT_EQ(hold(35), 7);
    EXPECT_EQ(hold(10), 3);
    EXPECT_EQ(hold(10), 10);
    EXPECT_EQ(hold(2), 10);
    // From here the screen lets one tap through where five came before. With canPush off the
    // holding adds none, yet lifting the finger still counts as a tap.
    openScreen();
    EXPECT_EQ(hold(1), 1);
    stepScreen(6);
    button->canPush = false;
    EXPECT_EQ(hold(1), 0);
    lift(500, 500);
    EXPECT_EQ(taps, 1);
}

TEST_F(TouchButtonTest, GetsDarkerWhilePressedAndGreyWhenItIsOff) {
    int taps = 0, began = 0, ended = 0;
    const Ref<TouchButton> button = addButton(taps);
    button->addTouchCallbacks(count(began), count(ended));
    button->defaultColor = 0xFF0000;
    press(500, 500);
    EXPECT_EQ(button->backImage->color(), 0x969696u);
    EXPECT_EQ(button->innerImage->color(), 0xFF0000u);
    button->setEnabled(false);
    EXPECT_EQ(button->backImage->color(), WHITE) << "It doesn't stay pressed";
    lift(500, 500);
    tap();
    EXPECT_EQ(taps, 0);
    button->setEnabled(true);

    press(500, 500);
    // Turning grey in the middle of a press cancels its tap, but the ended callback still runs, so
    // began and ended stay in balance.
    button->setGrey(true);
    lift(500, 500);
    EXPECT_EQ(button->innerImage->color(), 0x969696u);
    EXPECT_EQ(began, ended);
    tap();
    button->setGrey(false);
    button->setGrey(false);
    EXPECT_EQ(button->backImage->color(), WHITE);
    tap();
    EXPECT_EQ(taps, 1);
}

TEST_F(TouchButtonTest, CanBeUnseenAndEndsInsideItsOwnTap) {
    int taps = 0;
    // Declared before it is made because the callback compares against it. The callback frees the
    // button while its tap is still being handled, and the second tap must then find nothing to
    // run.
    Ref<TouchButton> button;
    button = root->addChild(
        make<TouchButton>(ui::blackBack, PictureName{}, Point{500, 500}, always([&](TouchButton* tapped) {
                              EXPECT_EQ(tapped, button);
                              free(tapped);
                              ++taps;
                          })));
    button->setTouchEffectProcessor(TouchEffectFactory::createGeneralTouchEffectProcessor(picture(10, 10)));
    button->setAlpha(0);
    EXPECT_EQ(button->innerImage, nullptr);
    tap();
    tap();
    frame();
    EXPECT_EQ(taps, 1);
}

TEST_F(TouchButtonTest, ATextStandsInTheMiddleOfItsButton) {
    const Ref<TextButton> button = root->addChild(
        make<TextButton>(sample::a, Point{}, "Plus", nullptr, TextButtonLook{.width = 300, .height = 60}));
    EXPECT_EQ(button->backImage->width(), 300);
    const Node* text = button->childAt(1);
    EXPECT_DOUBLE_EQ(text->x() + text->width() / 2, 150);
    EXPECT_DOUBLE_EQ(text->y() + text->height() / 2, 30);
}

}  // namespace
}  // namespace game

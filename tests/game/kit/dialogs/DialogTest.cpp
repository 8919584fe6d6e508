/*
 * Opens dialogs in a running game and follows them through drop-in, use and closing, with one or
 * several on top of each other. Touches and the back key go to the upper dialog, which acts only
 * when it has finished dropping in and is neither closing nor locked. Closing takes about 0.6
 * seconds, in which the dialog still exists but no longer answers, so many tests check a moment
 * before and a moment after. Others cover dialogs asked for between two screens, the panel's place
 * on various devices, and leaks.
 */
#include "engine/anim/Tween.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/dialogs/NoInternetDialogController.h"
#include "game/kit/dialogs/PopUpDialog.h"
#include "game/kit/dialogs/TiledFrame.h"
#include "tests/game/kit/dialogs/GameWithDialogs.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using DialogTest = GameWithDialogs;

TEST_F(DialogTest, TheBackKeyDoesWhatTheCloseButtonDoesOnceItStands) {
    const auto lower = open<PlainDialog>(), upper = open<PlainDialog>();
    game.wait(0.3);
    pressBack();
    EXPECT_EQ(heard("ClickS"), 0) << "It still drops in, and takes the key from the one below";
    game.wait(0.3);
    // The first press starts closing the upper dialog, so the second goes to the lower one
    // although the upper is still to be seen. Closing isn't over after 0.55 but is after 0.65.
    pressBack();
    pressBack();
    game.wait(0.55);
    EXPECT_EQ(upper->closed, 0);
    game.wait(0.1);
    EXPECT_EQ(upper->closed, 1);
    EXPECT_TRUE(upper->isDisposed());
    EXPECT_TRUE(lower->isDisposed()) << "The second press went to the one below";
    EXPECT_EQ(heard("ClickS"), 2);
    EXPECT_EQ(heard("PopupOpenS"), 2);
    EXPECT_EQ(heard("PopupCloseS"), 2);
}

TEST_F(DialogTest, OneThatIsStillBeingPreparedTakesTheBackKeyToo) {
    struct SlowDialog : PlainDialog {
        // Puts off the drawing, so the key is pressed while there is nothing to see of this dialog
        // yet.
        void prepare(Callback<> draw) override { after(0.2, draw); }
    };
    const auto lower = open<PlainDialog>();
    game.wait(0.6);
    open<SlowDialog>();
    pressBack();
    game.wait(1);
    EXPECT_FALSE(lower->isClosing());
    EXPECT_EQ(openDialogs(), 2u);
}

// The tap and onClose() both come at 0.2, during the drop-in. The dialog must pass from dropping
// in to closing without a moment in which it answers, and must close just once.
TEST_F(DialogTest, ClosedWhileItDropsInItNeverAnswers) {
    const auto dialog = open<PlainDialog>();
    game.wait(0.2);
    game->tap("btn_orang_bg");
    game.play([&] { dialog->onClose(); });
    for (int i = 0; i < 6; ++i) {
        game.wait(0.09);
        EXPECT_FALSE(dialog->isResponsive());
    }
    game.wait(0.2);
    EXPECT_EQ(dialog->closed, 1);
    EXPECT_EQ(heard("PopupCloseS"), 1);
    EXPECT_EQ(openDialogs(), 0u);
}

TEST_F(DialogTest, OnlyTheUpperOneIsDarkUntilItGoes) {
    const auto lower = open<PlainDialog>();
    game.wait(0.6);
    EXPECT_DOUBLE_EQ(lower->darkness(), 0.8);
    const auto upper = open<PlainDialog>();
    game.wait(0.6);
    EXPECT_DOUBLE_EQ(lower->darkness(), 0);
    game.play([&] { upper->forceClose(); });
    game.wait(0.3);
    // The darkness passes on when the upper dialog begins to close, not when it is gone: 0.3 is
    // only half of the closing.
    EXPECT_DOUBLE_EQ(lower->darkness(), 0.8);
    EXPECT_DOUBLE_EQ(upper->darkness(), 0);
    EXPECT_EQ(heard("ClickS"), 0);

    const auto last = open<PlainDialog>();
    // Both close in the same call. The lower one mustn't take over the darkness when it is leaving
    // too.
    game.play([&] {
        lower->forceClose();
        last->forceClose();
    });
    game.wait(0.3);
    EXPECT_DOUBLE_EQ(lower->darkness(), 0) << "It goes as well";
}

TEST_F(DialogTest, TakesAllTouchesUntilItIsGone) {
    const auto dialog = open<InfoDialog>("Really?");
    // Looks up what lies under a point near the corner of the stage. If it belongs to the dialog,
    // nothing behind can be touched.
    const auto isTaken = [&] {
        return game.play([&] {
            return dialog->content()->contains(global<Display>()->stage()->hit({10, 10}));
        });
    };
    EXPECT_TRUE(isTaken());
    game.wait(0.6);
    EXPECT_TRUE(game->sees("Really?"));
    game->tap("ok_blue_icon_btn");
    EXPECT_TRUE(isTaken());
    game.wait(0.7);
    EXPECT_FALSE(isTaken());
}

TEST_F(DialogTest, TheLastOfThreeIsDarkAfterTwoQuickBackPresses) {
    const auto last = open<PlainDialog>();
    open<PlainDialog>();
    open<PlainDialog>();
    game.wait(0.6);
    pressBack();
    game.wait(0.3);
    // The top dialog is still closing, so this press reaches the middle one. The darkness has to
    // skip both and land on the last.
    pressBack();
    game.wait(0.3);
    EXPECT_DOUBLE_EQ(last->darkness(), 0.8);
}

TEST_F(DialogTest, OneThatStaysKeepsTheBackKey) {
    struct Asking : FrondelDialog {
        int asked = 0;
        DialogLook look() const override {
            return {.frame = DialogFrame::tiled(1000, 800), .title = "Sure?"};
        }
        // Counts instead of closing, so the dialog stays on top and receives each further press.
        void onClose() override { ++asked; }
    };
    show(make<PlainScreen>());
    waitForGate();
    game.play([] { app()->commonAtlas = app()->assets->atlas(ResourceMapper::COMMON); });  // as a level does
    const auto dialog = open<Asking>();
    game.wait(0.6);
    EXPECT_TRUE(game->sees("Sure?"));
    pressBack();
    pressBack();
    EXPECT_EQ(dialog->asked, 2);
}

TEST_F(DialogTest, OneThatCantDrawItselfGoes) {
    class Broken : public PlainDialog {
        // Throws while the dialog is being drawn. The half-made dialog must not stay and block the
        // game, and the error is reported once.
        void fill() override { throw Error("broken"); }
    };
    open<Broken>();
    game.wait(0.7);
    EXPECT_EQ(openDialogs(), 0u);
    EXPECT_THAT(game.takeErrors(), ElementsAre(testing::HasSubstr("broken")));
}

// ---- it acts once

class BuyDialog : public FrondelDialog {
public:
    explicit BuyDialog(bool paysFirst) : _paysFirst(paysFirst) {}
    int bought = 0;
    Hold payment;

    // The button's middle in the coordinates of the content, so that a test can tap there without
    // searching for the button's text.
    Point placeOfButton() const {
        const Rectangle box = _button->bounds(content());
        return {box.x + box.width / 2, box.y + box.height / 2};
    }

private:
    DialogLook look() const override { return {.frame = POP_UP_FRAME}; }
    void fill() override {
        _button = addButton(GreenLargeButton, {.text = "Buy"}, on<&BuyDialog::buy>(this));
    }
    void buy() {
        ++bought;
        if (_paysFirst)
            payment = lock();
        else
            forceClose();
    }

    bool _paysFirst;
    Ref<Node> _button;
};

TEST_F(DialogTest, TwoQuickTapsBuyOnce) {
    const auto dialog = open<BuyDialog>(false);
    game.wait(0.6);
    game->tap("Buy");
    game->tap(dialog->placeOfButton());
    EXPECT_EQ(dialog->bought, 1);
}

TEST_F(DialogTest, AFingerThatLayOnAButtonWhenItBeganToCloseBuysNothing) {
    const auto dialog = open<BuyDialog>(false);
    game.wait(0.6);
    // Closing starts after the finger has gone down and before it is lifted, so the tap must not
    // reach buy().
    game.play([&] { globalClock()->delayCall(on<&Dialog::forceClose>(dialog.get()), 0.05); });
    game->tap("Buy");
    EXPECT_EQ(dialog->bought, 0);
}

TEST_F(DialogTest, NothingAnswersWhileAPaymentRuns) {
    const auto lower = open<PlainDialog>();
    const auto dialog = open<BuyDialog>(true);
    game.wait(0.6);
    game->tap("Buy");
    game.wait(1);
    game->tap(dialog->placeOfButton());
    pressBack();
    EXPECT_EQ(dialog->bought, 1);
    // The lock also keeps the back key from the dialog below, which would otherwise close under
    // the payment.
    EXPECT_FALSE(dialog->isClosing() || lower->isClosing());
    dialog->payment.release();
    pressBack();
    EXPECT_TRUE(dialog->isClosing());
}

// ---- between two screens

TEST_F(DialogTest, AskedForDuringAChangeItWaitsForTheNextScreenOrGoesWithItsOwner) {
    for (const double seconds : {0.1, 1.0}) {  // the curtain closes; there is no screen
        Ref<PlainDialog> waiting, dropped;
        Ref<Screen> old;
        game.play([&] { old = shown(); });
        show(make<PlainScreen>());
        game.wait(seconds);
        // One dialog belongs to the app and waits for the next screen. The other belongs to the
        // old screen and is disposed with it.
        game.play([&] {
            waiting = showDialog<PlainDialog>(app());
            dropped = showDialog<PlainDialog>(old);
        });
        waitForGate();
        game.wait(0.2);
        EXPECT_TRUE(dropped->isDisposed());
        EXPECT_EQ(openDialogs(), 1u);
        EXPECT_TRUE(game->sees("A title"));
        pressBack();
        EXPECT_TRUE(waiting->isClosing());
    }
}

TEST_F(DialogTest, ATipBetweenTwoScreensWaitsAsWell) {
    show(make<PlainScreen>(), false);
    // Without auto-hide the tip stays once shown, so it can still be seen after the 2 seconds.
    game.play([] { PopUpDialog::create("A tip")->setTimes(0.1, 0)->disableAutoHide()->showPopped(); });
    game.wait(2);
    EXPECT_TRUE(game->sees("A tip"));
}

/// On a device of another shape.
class DialogPlaceTest : public testing::Test {
protected:
    /// The panel of a dialog of 1000 design units, in design units.
    static Rectangle placeOn(platform::Size screen, double height, double heroHeight) {
        TestGame game;
        game.device.device->change().screen = screen;
        game.start();
        const Ref<Dialog> dialog = game.open<PlainDialog>(height, heroHeight);
        return game.play([&] {
            // The rectangle only carries four numbers: its width is the panel's scale and its
            // height the height of the stage.
            const auto* panel = dialog->panel();
            return Rectangle{panel->x(), panel->y(), panel->scale(), DeviceInfo::stageHeight()};
        });
    }
};

// On a stage 1536 wide, 1000 units at 1.27 leave (1536 - 1270) / 2 = 133 at each side, and at
// scale 1 they leave 268. Centred on the tablet the panel would start at 624, but a figure of 900
// pushes it down to 900. The phone ignores the figure.
TEST_F(DialogPlaceTest, IsLargerOnPhonesAndLeavesRoomForAFigureOnTablets) {
    const Rectangle phone = placeOn({1080, 1920}, 800, 900);
    EXPECT_EQ(phone.width, 1.27);
    EXPECT_EQ(phone.x, 133);
    EXPECT_NEAR(phone.y, (phone.height - 800 * 1.27) / 2, 1);
    const Rectangle tablet = placeOn({1536, 2048}, 800, 0);
    EXPECT_EQ(tablet, (Rectangle{268, (2048 - 800) / 2., 1, 2048}));
    EXPECT_EQ(placeOn({1536, 2048}, 800, 900).y, 900);
}

// The stage is 1620 * 1536 / 1080 = 2304 high and the banner starts at about 2091. Centred at a
// scale of 1.27 the panel would start at 263 and, with the 90 units below it, reach 2155. It
// therefore has to move up or shrink, though not down to 1.
TEST_F(DialogPlaceTest, ATallOneKeepsItsButtonAboveTheBannerOfAShortPhone) {
    const Rectangle place = placeOn({1080, 1620}, 1400, 0);
    const double bannerTop = place.height - 150 * 1536 / 1080.;  // 50 points of three pixels
    EXPECT_LT(place.y + (1400 + 90) * place.width, bannerTop);
    EXPECT_GT(place.width, 1);
}

// ---- steps, frames, leaks

TEST_F(DialogTest, AStepOfAFlowEndsWithItsDialog) {
    int completed = 0;
    const auto step = make<NoInternetDialogController>();
    game.play([&] {
        step->completed().addListener(always([&] { ++completed; }));
        step->start();
    });
    game.wait(0.6);
    EXPECT_TRUE(game->sees("Oops, no internet!"));
    pressBack();
    // The step isn't complete when the key is pressed, only when the dialog has gone.
    EXPECT_EQ(completed, 0);
    game.wait(0.7);
    EXPECT_EQ(completed, 1);
    game.play([&] { step->dispose(); });
}

// Lengths shorter than one tile give none. With three tiles the 50 left over widen the middle one
// to 150. With four, a rest of 20 widens the second, while a rest of 50 becomes a piece of its own
// between the pairs.
TEST_F(DialogTest, WhatIsLeftOverOfAnEdgeGoesIntoItsMiddle) {
    game.play([] {
        const auto tiles = [](double length) { return TiledFrame::tileLengths(length, 100); };
        EXPECT_THAT(tiles(99), IsEmpty());
        EXPECT_THAT(tiles(200), ElementsAre(100, 100));
        EXPECT_THAT(tiles(350), ElementsAre(100, 150, 100));
        EXPECT_THAT(tiles(420), ElementsAre(100, 120, 100, 100));
        EXPECT_THAT(tiles(450), ElementsAre(100, 100, 50, 100, 100));
    });
}

TEST_F(DialogTest, FiftyDialogsLaterNothingIsLeftOfThem) {
    const auto openAndClose = [&] {
        open<NoInternetDialog>();
        game.wait(0.6);
        game->tap("ok_blue_icon_btn");
        game.wait(0.7);
    };
    // The first round creates what is made once and kept, so the count is taken after it.
    openAndClose();
    const auto alive = livingObjects();
    for (int i = 0; i < 50; ++i) openAndClose();
    EXPECT_EQ(livingObjects(), alive);
}

}  // namespace
}  // namespace game

/*
 * Presses the back key and the dialog's buttons in quick succession, and counts the dialogs once
 * they have had time to come or go.
 */
#include "game/kit/dialogs/InfoDialog.h"
#include "tests/game/kit/dialogs/GameWithDialogs.h"

namespace game {
namespace {

using AndroidExitDialogTest = GameWithDialogs;

TEST_F(AndroidExitDialogTest, TheBackKeyAsksAndTheBackKeyStays) {
    for (int i = 0; i < 2; ++i) {
        // The second press comes while the question is still opening, and must neither close it
        // nor add another.
        pressBack();
        pressBack();
        game.wait(0.6);
        EXPECT_EQ(openDialogs(), 1u);
        EXPECT_TRUE(game->sees("Leaving already?"));
        pressBack();
        pressBack();
        game.wait(0.7);
        EXPECT_EQ(openDialogs(), 0u);
    }
    EXPECT_FALSE(game.device.app->isOver());
}

TEST_F(AndroidExitDialogTest, APressForALeavingDialogDoesNotAsk) {
    game.open<InfoDialog>("Hello");
    pressBack();
    game.wait(0.2);
    // After 0.2 seconds the dialog is still leaving, and this press must not bring up the
    // question.
    pressBack();
    game.wait(1);
    EXPECT_EQ(openDialogs(), 0u);
}

TEST_F(AndroidExitDialogTest, ButtonsAnswerOnce) {
    pressBack();
    game.wait(0.6);
    game->tap("No");
    // Falls on a dialog that has been answered, so the click is heard just once.
    game->tap(Point{900, 1600});
    game.wait(0.7);
    EXPECT_EQ(heard("ClickS"), 1);
    EXPECT_EQ(openDialogs(), 0u);
    pressBack();
    game.wait(0.6);
    game->tap("Yes");
    EXPECT_TRUE(game.device.app->isOver());
}

}  // namespace
}  // namespace game

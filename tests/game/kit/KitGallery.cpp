/*
 * Brings up the general dialogs, bubbles and covers of the game one at a time, so that each can be
 * looked at in the gallery. Bubbles, the block and the curtain are moving when they appear, so
 * their scenes wait a moment first.
 */
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/dialogs/PopUpWordWrapDialog.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/Language.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(KitGallery, Notice) { game.open<InfoDialog>(getText("congrats_all_levels")); }

GALLERY_TEST(KitGallery, NoInternet) { game.open<NoInternetDialog>(); }

GALLERY_TEST(KitGallery, BubbleFromTheTop) {
    PopUpDialog::create(getText("keep_trying"))->showSlided();
    game.wait(1);
}

GALLERY_TEST(KitGallery, BigBubble) {
    PopUpWordWrapDialog::create(getText("no_internet"), PopUpDialog::BIG)->createBlackImage()->showPopped();
    game.wait(1);
}

GALLERY_TEST(KitGallery, Waiting) {
    app()->gameBlocker->createBlock(true, 1);
    game.wait(0.5);
}

GALLERY_TEST(KitGallery, Curtain) {
    appData()->setMaxDoneLevel(3);  // who has won so many is taught something meanwhile
    // The level has to be set before the change begins, since what the curtain teaches depends on
    // it.
    app()->changeScreen(app()->screenManager->createMainMenu());
    game.wait(1.3);
}

}  // namespace
}  // namespace game

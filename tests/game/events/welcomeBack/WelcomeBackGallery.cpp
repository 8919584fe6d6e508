/*
 * Sets up two scenes for the gallery: the gift after ten days away, which falls into the second
 * range, and the cheats.
 */
#include "game/events/welcomeBack/WelcomeBackCheatDialog.h"
#include "tests/game/events/welcomeBack/WelcomeBackPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(WelcomeBackGallery, Gift) {
    playUpTo(27);
    configureWelcomeBack(game);
    game.show<LevelPack>();
    stayAway(game, 10 * 24);
    game.wait(3);
}

GALLERY_TEST(WelcomeBackGallery, Cheats) { game.open<WelcomeBackCheatDialog>(); }

}  // namespace
}  // namespace game

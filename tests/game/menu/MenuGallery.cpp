/*
 * Leaves the title, the exit question and the story standing after a wait, to be looked at;
 * nothing is asserted.
 */
#include "game/menu/StoryScreen.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(MenuGallery, Title) { game.wait(2); }

GALLERY_TEST(MenuGallery, ExitQuestion) {
    game->pressBack();
    game.wait(1);
}

GALLERY_TEST(MenuGallery, StoryBegins) {
    game.show<StoryScreen>();
    game.wait(2);
}

GALLERY_TEST(MenuGallery, StoryTold) {
    game.show<StoryScreen>();
    game.wait(25);
}

}  // namespace
}  // namespace game

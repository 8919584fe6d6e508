/*
 * Opens the level browser in its various states for the gallery: with the shipped levels, with an
 * account that has none, with each of its lists unfolded, and with no account at all.
 * openBrowser() sets the account before the screen is shown.
 */
#include "game/app/AppData.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/browser/RemoveLevelDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

// Waited for after the screen is shown, so that the cards are there before a test taps them.
constexpr double UNTIL_ITS_LEVELS_ARE_THERE = 0.5;

void openBrowser(TestGame& game, const char* account = "production") {
    game.play([&] { appData()->personName = account; });
    game.show<EditorLevels>();
    game.wait(UNTIL_ITS_LEVELS_ARE_THERE);
}

GALLERY_TEST(BrowserGallery, LevelsThatShip) {
    openBrowser(game);
    game->tap("level 5");
}

GALLERY_TEST(BrowserGallery, LevelsToCopy) {
    openBrowser(game);
    game->tap("CO\nPY");
    game->tap("level 2");
}

GALLERY_TEST(BrowserGallery, NoLevelsYet) { openBrowser(game, "anna"); }

GALLERY_TEST(BrowserGallery, Packs) {
    openBrowser(game);
    game->tap("pack");
}

GALLERY_TEST(BrowserGallery, Users) {
    openBrowser(game);
    game->tap("user");
}

GALLERY_TEST(BrowserGallery, Colors) {
    openBrowser(game, "anna");
    game->tap("C");
}

GALLERY_TEST(BrowserGallery, WhoAreYou) { openBrowser(game, ""); }

GALLERY_TEST(BrowserGallery, BeforeALevelIsRemoved) { game.open<RemoveLevelDialog>(); }

}  // namespace
}  // namespace game

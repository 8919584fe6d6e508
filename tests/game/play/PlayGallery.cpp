#include "game/play/dialogs/LevelEndDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(PlayGallery, Level) { game.startLevel(12); }

GALLERY_TEST(PlayGallery, ExitQuestion) {
    game.startLevel(12);
    game.open<ExitLevelDialog>();
}

GALLERY_TEST(PlayGallery, OutOfMoves) {
    game.startLevel(12);
    game.open<PreDefeatDialog>();
}

GALLERY_TEST(PlayGallery, Lost) {
    game.startLevel(12);
    game.open<DefeatDialog>();
}

GALLERY_TEST(PlayGallery, Won) {
    game.startLevel(12);
    game.open<CompleteDialog>();
}

}  // namespace
}  // namespace game

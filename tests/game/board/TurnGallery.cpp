/*
 * Starts a level whose board has holes and lets it run on to a selected piece or a shuffle.
 */
#include "game/board/GameLocation.h"
#include "tests/support/Gallery.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

void startWithHoles(TestGame& game) {
    game.startLevel(levels::readLevel(R"(level 500  goals 1:20
        .12341.
        3412342
        12.4123
        341.341
        1123123
        34...41)"));
    game.wait(1);
}

GALLERY_TEST(TurnGallery, ASelectedPieceInAFrameWithHoles) {
    startWithHoles(game);
    // {2, 3} is the 4 with a hole to its left and another below.
    game->tap(loc()->toScreen(loc()->centerOf({2, 3})));
    game.wait(0.6);
}

GALLERY_TEST(TurnGallery, Shuffle) {
    startWithHoles(game);
    loc()->shuffle();
    game.wait(1.1);
}

}  // namespace
}  // namespace game

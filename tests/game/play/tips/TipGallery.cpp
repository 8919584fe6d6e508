/*
 * Brings a level to one step of its lesson and leaves that step on show. Steps count from 1: for
 * step 2 one tip is followed first, for step 1 none, and then the wanted step is waited for.
 */
#include "tests/game/play/LevelPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void showStep(TestGame& game, int level, int step) {
    LevelPlayer player{game};
    game.startLevel(level);
    while (--step > 0) player.followTip();
    player.waitForTip();
}

GALLERY_TEST(TipGallery, Swipe) { showStep(game, 1, 1); }
GALLERY_TEST(TipGallery, Explanation) { showStep(game, 2, 2); }
GALLERY_TEST(TipGallery, DoubleTap) { showStep(game, 3, 2); }
GALLERY_TEST(TipGallery, Chimney) { showStep(game, 5, 1); }
GALLERY_TEST(TipGallery, TakeABooster) { showStep(game, 7, 1); }
GALLERY_TEST(TipGallery, PlaceABooster) { showStep(game, 7, 2); }
GALLERY_TEST(TipGallery, GoalFromBelow) { showStep(game, 14, 2); }
GALLERY_TEST(TipGallery, Snowman) { showStep(game, 51, 1); }
GALLERY_TEST(TipGallery, BubbleAtTheTop) { showStep(game, 1091, 2); }

}  // namespace
}  // namespace game

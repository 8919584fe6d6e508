#include "game/board/GameLocation.h"
#include "tests/support/Gallery.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

void startWithBombs(TestGame& game, std::string_view two, int level = 500) {
    game.startLevel(levels::readLevel(join("level ", level,
                                           " goals 3:90 moves 9 \n 1234512 \n 3451234 \n 5123451 \n 23", two,
                                           "123 \n 4512345 \n 1234512 \n 3451234")));
    game.wait(3);
}

void showPair(TestGame& game, std::string_view two, double seconds) {
    startWithBombs(game, two);
    loc()->swap({3, 2}, {3, 3});
    game.wait(0.3 + seconds);
}

GALLERY_TEST(BombsGallery, AreaAndCross) { showPair(game, "*+", 0.25); }
GALLERY_TEST(BombsGallery, TwoCrosses) { showPair(game, "++", 0.4); }
GALLERY_TEST(BombsGallery, TwoColourBombs) { showPair(game, "@@", 1.15); }

GALLERY_TEST(BombsGallery, Mitten) {
    startWithBombs(game, "*@");
    loc()->strikeWithMitten({3, 5});
    game.wait(0.4);
}

GALLERY_TEST(BombsGallery, MovesBecomeBombs) {
    startWithBombs(game, "*+", 40);
    loc()->outcome.isCheatedCompleted = true;
    loc()->checkOnComplete();
    game.wait(1.8);
}

}  // namespace
}  // namespace game

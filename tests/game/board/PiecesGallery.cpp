/*
 * Sets up boards that show pieces, covers and obstacles side by side, some of them untouched and
 * some hit. showBoard starts a level, strikes the given cells at once and then lets the game run
 * for 2.5 seconds, so that the effect of the hits has time to appear.
 */
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/turn/TileManager.h"
#include "tests/support/Gallery.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

void showBoard(TestGame& game, std::string_view text, std::initializer_list<Cell> hits = {}) {
    game.startLevel(levels::readLevel(text));
    // A cell listed twice is hit twice, and its tile is looked up anew for the second hit.
    for (const Cell cell : hits)
        loc()->actionHandler->hit(loc()->tileMatrix.getValue(cell), {MatchType::BY_BOMB1});
    game.wait(2.5);
}

GALLERY_TEST(PiecesGallery, PiecesFloorsAndCovers) {
    showBoard(game, R"(level 500
        1234567  .......  .......
        9*+@kKD  .......  .......
        3456712  .......  123bxyz
        5671234  1122gch  .......
        7123456  12gch12  123123b
        9kK*E91  cc11.cc  1bb1..b
        0000000  .12gch.  .......)");
    loc()->tileManager->forceChangeTile(loc()->tileMatrix.getValue({6, 6}),
                                        TileMarshmallow);  // it has no sign
}

GALLERY_TEST(PiecesGallery, ObstaclesBeforeAndAfterTheirHits) {
    // Equal pieces take different numbers of hits: of the three C in row 2 the first takes none,
    // the second one and the third two.
    showBoard(game, R"(level 500  goals 8:10
        12*3412
        VWXYZZ3
        CCCIIA4
        <^>v<<1
        MmQQx22
        3412341)",
              {{1, 5}, {2, 1}, {2, 2}, {2, 2}, {2, 4}, {3, 4}, {3, 5}, {3, 5}, {4, 3}});
}

GALLERY_TEST(PiecesGallery, LargeObstacles) {
    showBoard(game, R"(level 500  goals pie
        12*341234
        STTUUPPPP
        BTTUUPPPP
        GrrUU1234
        Hrrrr3lu2
        JrrLrr1u1
        Nrrr4Grr2
        H = garland 0
        J = garland 1
        L = garland 2
        N = garland 3)",
              {{1, 7}, {1, 7}, {1, 7}});
}

GALLERY_TEST(PiecesGallery, GiftsUnderSnow) {
    // k is struck on two of its six cells, j, l and o on one, and i, M and N on none.
    showBoard(game, R"(level 500
        1234123  i.jj.kk
        3412341  ..jj.kk
        12*4123  ll...kk
        3412341  ..M....
        1234123  NNN.oo.
        3412341  NNN.oo.)",
              {{0, 2}, {0, 5}, {1, 5}, {2, 0}, {5, 4}});
}

}  // namespace
}  // namespace game

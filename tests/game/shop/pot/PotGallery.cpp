/*
 * Brings the pot to a chosen number of diamonds and leaves the game on the map, in the opened pot
 * or after a won level. The waits at the end of a case let its animation run to the moment to be
 * looked at.
 */
#include "tests/game/shop/pot/PotPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(PotGallery, IconAsleep) { PotPlayer{game}.showMap(37); }

GALLERY_TEST(PotGallery, IconFull) {
    PotPlayer{game}.showMap(160);
    game.wait(0.5);
}

GALLERY_TEST(PotGallery, Empty) { PotPlayer{game}.openPot(0); }
GALLERY_TEST(PotGallery, CanBeBought) { PotPlayer{game}.openPot(128); }
GALLERY_TEST(PotGallery, Full) { PotPlayer{game}.openPot(160); }

GALLERY_TEST(PotGallery, NotYet) {
    PotPlayer{game}.openPot(119);
    game->tap("buyPot");
    game.wait(1);
}

GALLERY_TEST(PotGallery, HowItWorks) {
    PotPlayer{game}.openPot(40);
    game->tap("btn_I");
    game.wait(4);
}

GALLERY_TEST(PotGallery, DiamondsFall) {
    GoldenPotManager::addDiamonds(84);
    PotPlayer{game}.win(52);
    game.wait(3);
}

GALLERY_TEST(PotGallery, NoRoom) {
    // The pot is filled before the level is won, so the win meets a pot that already holds 160.
    GoldenPotManager::addDiamonds(160);
    PotPlayer{game}.win(52);
    game.wait(1.3);
}

}  // namespace
}  // namespace game

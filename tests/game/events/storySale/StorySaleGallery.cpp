#include "tests/game/events/storySale/StorySalePlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void showSale(TestGame& game, bool withImages, int packs) {
    StorySaleSaveData* saved = StorySaleSaveData::getInstance();
    saved->storySaleIteration = 1;
    saved->boughtPack1StorySale = packs > 0;
    saved->boughtPack2StorySale = saved->boughtPack3StorySale = packs > 2;
    if (packs < 3) return meetTheSale(game, withImages);
    playUpTo(30);
    haveJustSeenAnOffer();
    publishSale(game, withImages);
    game.show<LevelPack>();
    StorySaleDialog::open(app());
    game.wait(1.5);
}

GALLERY_TEST(StorySaleGallery, Icon) {
    meetTheSale(game, true);
    closeSale(game);
}
GALLERY_TEST(StorySaleGallery, Book) { showSale(game, true, 0); }
GALLERY_TEST(StorySaleGallery, BookWithOnePage) { showSale(game, true, 1); }
GALLERY_TEST(StorySaleGallery, WholeBook) { showSale(game, true, 3); }
GALLERY_TEST(StorySaleGallery, Short) { showSale(game, false, 0); }
GALLERY_TEST(StorySaleGallery, ShortWithOnePack) { showSale(game, false, 1); }
GALLERY_TEST(StorySaleGallery, ShortWithAll) { showSale(game, false, 3); }

}  // namespace
}  // namespace game

#include "tests/game/play/LevelPlayer.h"
#include "tests/game/play/boosters/TimedOffer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void startWithOffer(TestGame& game) {
    appData()->setBomb2Count(0);
    LevelPlayer{game}.start("level 20 goals 1:99");
    LevelPlayer::screen()->boosters()->createBoosterSale(BoosterKind::of(2));
    game.wait(2);
}

void startWithTimedOffer(TestGame& game) {
    appData()->setBomb1Count(0);
    storeTimedOffer(600);
    LevelPlayer{game}.start("level 20 goals 1:99");
}

GALLERY_TEST(BoosterGallery, InTheHandAndRefused) {
    LevelPlayer player{game};
    player.start("level 20 goals 1:99", "\n..ooo..\n.ooooo.\nooooooo\noooWooo\nooooooo\n.ooooo.\n..ooo..");
    player.tapAndWait("booster1");
    player.tap({3, 3});
    game.wait(0.2);
}

GALLERY_TEST(BoosterGallery, Offer) { startWithOffer(game); }

GALLERY_TEST(BoosterGallery, OfferDialog) {
    startWithOffer(game);
    LevelPlayer{game}.tapAndWait("booster2");
}

GALLERY_TEST(BoosterGallery, TimedOffer) { startWithTimedOffer(game); }

GALLERY_TEST(BoosterGallery, TimedOfferDialog) {
    startWithTimedOffer(game);
    LevelPlayer{game}.tapAndWait("boosterSale");
    game.wait(1);
}

}  // namespace
}  // namespace game

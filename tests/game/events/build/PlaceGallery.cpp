#include "tests/game/events/build/PlacePlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void visit(TestGame& game, const std::string& kind, int upgrades, int currency) {
    beginBuildEvent(game, kind);
    mend(upgrades, currency);
    game.show<BuildEventLocationScreen>();
    game.wait(2);
}

GALLERY_TEST(PlaceGallery, FairAsleep) { visit(game, "build", 0, 10); }
GALLERY_TEST(PlaceGallery, FairHalfMended) { visit(game, "build", 6, 180); }
GALLERY_TEST(PlaceGallery, FairFinished) { visit(game, "build", 12, 5); }
GALLERY_TEST(PlaceGallery, HouseAsleep) { visit(game, "card", 0, 14); }
GALLERY_TEST(PlaceGallery, HouseHalfOpen) { visit(game, "card", 4, 100); }
GALLERY_TEST(PlaceGallery, HouseOpen) { visit(game, "card", 9, 5); }

}  // namespace
}  // namespace game

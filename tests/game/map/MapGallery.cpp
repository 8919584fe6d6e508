#include "game/map/LevelPack.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(MapGallery, FirstLevel) { game.show<LevelPack>(LevelPackInitData()); }

}  // namespace
}  // namespace game

#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(PlayGallery, Level) { game.startLevel(12); }

}  // namespace
}  // namespace game

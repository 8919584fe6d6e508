#include "game/profile/share/ShareDialog.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/Gallery.h"

namespace game {

namespace {

GALLERY_TEST(ShareGallery, CardWithLogo) {
    playUpTo(8);
    game.open<ShareDialog>(ShareCard{.source = game.show<LevelPack>()->content(), .withLogo = true});
}

}  // namespace

}  // namespace game

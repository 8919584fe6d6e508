#include "game/kit/texts/Language.h"
#include "game/rewards/BatchDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(RewardsGallery, Diamonds) {
    game.open<BatchDialog>(GiftData{"diamonds", 50}, getText("free_bonus_desc_2"));
}

GALLERY_TEST(RewardsGallery, Bombs) {
    game.open<BatchDialog>(GiftData{"bomb1", 3}, getText("free_bonus_desc"));
}

}  // namespace
}  // namespace game

/*
 * Opens the dialog that tells the player the adverts are gone, as one gallery entry.
 */
#include "game/kit/texts/Language.h"
#include "game/shop/AdsRemovedSuccessDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(ShopGallery, AdsRemoved) {
    game.open<AdsRemovedSuccessDialog>(getText("congrats_all_levels"), getText("ads_removed"));
}

}  // namespace
}  // namespace game

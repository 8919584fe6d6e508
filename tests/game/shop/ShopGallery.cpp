#include "game/kit/texts/Language.h"
#include "game/shop/AdsRemovedSuccessDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(ShopGallery, AdsRemoved) {
    game.open<AdsRemovedSuccessDialog>(Language::getText("congrats_all_levels"),
                                       Language::getText("ads_removed"));
}

}  // namespace
}  // namespace game

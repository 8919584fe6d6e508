/*
 * Opens the rating question and the two dialogs that can follow it, one gallery picture for each.
 */
#include "game/profile/rating/RateUsDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(RatingGallery, Question) { game.open<RateUsDialog>(); }
GALLERY_TEST(RatingGallery, Sorry) { game.open<RateUsLowRateDialog>(); }
GALLERY_TEST(RatingGallery, Thanks) { game.open<RateUsThanksDialog>(); }

}  // namespace
}  // namespace game

/*
 * Opens the privacy notice as a gallery entry of its own.
 */
#include "game/mobile/privacy/PrivacyPolicyDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(ProfileGallery, PrivacyNotice) { game.open<PrivacyPolicyDialog>(); }

}  // namespace
}  // namespace game

#include "game/profile/ContactSupportDialog.h"
#include "game/profile/privacy/PrivacyPolicyDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(ProfileGallery, PrivacyNotice) { game.open<PrivacyPolicyDialog>(); }

GALLERY_TEST(ProfileGallery, Support) {
    game.open<ContactSupportDialog>(ContactSupportDialog::LOCATION_SETTINGS);
}

}  // namespace
}  // namespace game

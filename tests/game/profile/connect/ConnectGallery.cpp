#include "game/cloud/friends/ConnectNotices.h"
#include "game/cloud/friends/FacebookDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(ConnectGallery, Invitation) { game.open<FacebookDialog>(); }
GALLERY_TEST(ConnectGallery, Connected) {
    game.open<FacebookConnectSuccessDialog>(getText("connect_facebook_desc"));
}
GALLERY_TEST(ConnectGallery, NotConnected) {
    game.open<FacebookConnectFailedDialog>(getText("connect_facebook_desc_2"));
}
GALLERY_TEST(ConnectGallery, LoggedOut) {
    game.open<FacebookLogOutSuccessDialog>(getText("facebook_logout_desc"));
}
GALLERY_TEST(ConnectGallery, SignedIn) {
    game.open<AppleSuccessConnectDialog>(getText("apple_sign_in_login"));
}
GALLERY_TEST(ConnectGallery, NotSignedIn) {
    game.open<AppleConnectErrorDialog>(getText("apple_sign_in_not_connected"));
}
GALLERY_TEST(ConnectGallery, SignedOut) {
    game.open<AppleSuccessDisconnectDialog>(getText("apple_sign_in_logout"));
}

}  // namespace
}  // namespace game

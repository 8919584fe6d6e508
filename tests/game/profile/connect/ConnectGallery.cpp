/*
 * Opens the dialogs around connecting one by one: the invitation, then the outcomes for Facebook
 * and for the sign-in with Apple. Each is opened directly, without any login behind it, so the
 * entries don't depend on one another.
 */
#include "game/cloud/friends/ConnectNotices.h"
#include "game/cloud/friends/FacebookDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(ConnectGallery, Invitation) { game.open<FacebookDialog>(); }
GALLERY_TEST(ConnectGallery, Connected) { game.open<FacebookConnectSuccessDialog>(); }
GALLERY_TEST(ConnectGallery, NotConnected) { game.open<FacebookConnectFailedDialog>(); }
GALLERY_TEST(ConnectGallery, LoggedOut) { game.open<FacebookLogOutSuccessDialog>(); }
GALLERY_TEST(ConnectGallery, SignedIn) { game.open<AppleSuccessConnectDialog>(); }
GALLERY_TEST(ConnectGallery, NotSignedIn) { game.open<AppleConnectErrorDialog>(); }
GALLERY_TEST(ConnectGallery, SignedOut) { game.open<AppleSuccessDisconnectDialog>(); }

}  // namespace
}  // namespace game

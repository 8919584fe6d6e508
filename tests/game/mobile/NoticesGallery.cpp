#include "game/mobile/links/MoreGamesDialog.h"
#include "game/mobile/reminders/PushNotificationsDialog.h"
#include "game/mobile/updates/UpdatesDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(NoticesGallery, Reminders) { game.open<PushNotificationsDialog>(); }
GALLERY_TEST(NoticesGallery, Update) { game.open<UpdatesDialog>(1170, false); }
GALLERY_TEST(NoticesGallery, UpdateIsAMust) { game.open<UpdatesDialog>(1170, true); }

GALLERY_TEST(NoticesGallery, AnotherGame) {
    static const auto picture =
        decodePicture(*game.device.files->read(platform::Root::INSTALL, "assets/2x/bg.jpg"));
    game.open<MoreGamesDialog>(&*picture);
}

}  // namespace
}  // namespace game

#include "game/kit/device/DeviceInfo.h"
#include "game/mobile/links/MoreGamesDialog.h"
#include "game/mobile/reminders/PushNotificationsDialog.h"
#include "game/mobile/updates/UpdatesDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(NoticesGallery, Reminders) { game.open<PushNotificationsDialog>(); }
GALLERY_TEST(NoticesGallery, Update) { game.open<UpdatesDialog>(1170, false); }
GALLERY_TEST(NoticesGallery, UpdateIsAMust) { game.open<UpdatesDialog>(1170, true); }

/// The middle of a higher one, as high as the frame is.
Bitmap picture(TestGame& game) {
    const Bitmap whole =
        *decodePicture(*game.device.files->read(platform::Root::INSTALL, "assets/2x/bg.jpg"));
    const double shape = DeviceInfo::isPhone() ? 7 / 4.0 : 4 / 3.0;
    Bitmap part(whole.width, std::min(whole.height, static_cast<int>(whole.width * shape)));
    std::copy_n(whole.at(0, (whole.height - part.height) / 2), part.pixels.size(), part.at(0, 0));
    return part;
}

GALLERY_TEST(NoticesGallery, AnotherGame) {
    const Bitmap shown = picture(game);
    game.open<MoreGamesDialog>(&shown);
}

}  // namespace
}  // namespace game

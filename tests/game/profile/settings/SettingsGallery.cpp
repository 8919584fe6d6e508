/*
 * Pictures of the settings, the support topics and the nickname dialog. Saved values such as muted
 * sound or a name are set before the dialog opens, so that it is built from them.
 */
#include "game/profile/settings/ChangeNameDialog.h"
#include "game/profile/settings/ContactSupportDialog.h"
#include "game/profile/settings/NewSettingsDialog.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(SettingsGallery, Settings) {
    game.show<LevelPack>();
    game.open<NewSettingsDialog>();
}

GALLERY_TEST(SettingsGallery, SilentAndConnected) {
    game.show<LevelPack>();
    appData()->setSndMuted(true);
    appData()->setMusMuted(true);
    appData()->isFacebookConnected = true;
    game.open<NewSettingsDialog>();
}

GALLERY_TEST(SettingsGallery, Support) {
    game.open<ContactSupportDialog>(ContactSupportDialog::LOCATION_SETTINGS);
}

GALLERY_TEST(SettingsGallery, Nickname) {
    appData()->setUserName("Snowflake_77");
    game.open<ChangeNameDialog>();
    game.wait(0.7);  // the caret is back
}

GALLERY_TEST(SettingsGallery, NicknameErased) {
    constexpr int BACKSPACE = 8;
    appData()->setUserName("A");
    game.open<ChangeNameDialog>();
    // One press empties the one-letter name, which shows the field with nothing in it.
    game->pressKey(BACKSPACE);
}

}  // namespace
}  // namespace game

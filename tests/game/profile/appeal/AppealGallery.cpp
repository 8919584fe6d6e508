/*
 * Puts up the appeal in its two forms, as a dialog and as an icon on the map.
 */
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/map/LevelPack.h"
#include "game/profile/appeal/HelpUkraineDialog.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(AppealGallery, Appeal) { game.open<HelpUkraineDialog>(); }

GALLERY_TEST(AppealGallery, IconOnTheMap) {
    // Has to be set before the map is shown in the next step.
    RemoteConfigSlots::instance().helpUkraineConfig =
        Value::record({{"enabled", true}, {"enabledIcon", true}});
    game.show<LevelPack>();
    game.wait(1);
}

}  // namespace
}  // namespace game

/*
 * Hangs the internet icon on the panel; its negative y starts it above the panel's 0.
 */
#include "game/kit/dialogs/NoInternetDialog.h"

#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

void NoInternetDialog::createIcon() {
    _panel->addChild(ImageUtil::createStaticMovie(ui::internet_icon, app()->uiLib, {.x = 468, .y = -30}));
}

}  // namespace game

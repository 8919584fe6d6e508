/*
 * Fills the picture step of InfoWithIconDialog::build() with the internet icon from the UI
 * library.
 */
#include "project/dialog/noInternetDialog/NoInternetDialog.h"

#include "project/app/Application.h"
#include "project/names/ui.h"
#include "teskFramework/util/ImageUtil.h"

namespace game {

void NoInternetDialog::createIcon() {
    _panel->addChild(ImageUtil::createStaticMovie(ui::internet_icon, app()->uiLib, {.x = 468, .y = -30}));
}

}  // namespace game

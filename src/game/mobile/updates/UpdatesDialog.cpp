#include "game/mobile/updates/UpdatesDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/mobile/links/Pages.h"
#include "game/mobile/names/ui.h"

namespace game {

DialogLook UpdatesDialog::look() const {
    return {.frame = {_isForced ? ui::ui_update_bgMc2 : ui::ui_update_bgMc, 930, 880},
            .title = getText("updates_title"),
            .closedBy = _isForced ? ClosedBy::NOTHING : ClosedBy::BUTTON_AND_BACK_KEY};
}

void UpdatesDialog::fill() {
    addText(getText("updates_title_desc"), {.y = 640, .size = 62, .width = 780, .height = 210});
    addButton(BlueLargeButton, {.text = getText("update")}, on(this, Pages::openStoreForUpdate));
    if (_isForced) own(DiamondsBehind::hold());  // or the shop would be a way out
}

void UpdatesDialog::onClose() {
    if (isLocked()) return;
    appData()->setLastUpdateVersionSkipped(_version);
    appData()->setWasLastUpdatedForced(_isForced);
    FrondelDialog::onClose();
}

}  // namespace game

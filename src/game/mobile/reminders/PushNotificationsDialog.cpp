/*
 * Explains the reminders in a dialog whose button passes the request on to the device and closes
 * it. The date for the next showing is set while the dialog is being filled, so it also holds if
 * the player never touches the button.
 */
#include "game/mobile/reminders/PushNotificationsDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/names/ui.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

DialogLook PushNotificationsDialog::look() const {
    return {.frame = {ui::ui_info_bgMc, 930, 880}, .title = getText("notifications_title")};
}

void PushNotificationsDialog::fill() {
    addText(getText("notifications_desc"), {.y = 640, .size = 62, .width = 780, .height = 210});
    addButton(BlueLargeButton, {.text = getText("receve_notifications")},
              on<&PushNotificationsDialog::allow>(this));
    appData()->setNextPushNotShown(TimeUtils::now().milliseconds +
                                   TimeUtils::daystoMs(GamePlayConfig::PUSH_NOTIF_FREQUENCY));
}

void PushNotificationsDialog::allow() {
    // The callback is tied to parseDB, not to this dialog, which is closed before a later change
    // of status arrives.
    Reminders::registerForNotifications(on(app()->parseDB.get(), [] { app()->parseDB->updateDevice(); }));
    forceClose();
}

}  // namespace game

/*
 * Plans one reminder with the device and notes its id and date in the logger, which later tells
 * whether it came due.
 */
#include "game/mobile/reminders/INotificationManager.h"

#include "game/kit/texts/Language.h"
#include "game/mobile/reminders/LocalNotificationLogger.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

void INotificationManager::schedule(int id, Date at, TextKey message) {
    Reminders::scheduleCustomNotification(at, getText("local_notif_title"), getText(message), id);
    LocalNotificationLogger::getInstance()->saveNotificationData({id, at});
}

}  // namespace game

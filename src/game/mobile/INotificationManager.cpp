#include "game/mobile/INotificationManager.h"

#include "game/kit/texts/Language.h"
#include "game/mobile/QZMobileUtils.h"

namespace game {

/// Not built yet: the log of reminders that were sent.
void INotificationManager::schedule(int id, Date at, TextKey message) {
    QZMobileUtils::scheduleCustomNotification(at, getText("local_notif_title"), getText(message), id);
}

}  // namespace game

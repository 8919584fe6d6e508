/*
 * Keeps a list of planned reminders, one entry for each id, which is filled as they are scheduled
 * and emptied when those that came due are logged.
 */
#include "game/mobile/reminders/LocalNotificationLogger.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/Config.h"
#include "game/app/NotificationsConfig.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

void LocalNotificationLogger::saveNotificationData(ScheduledNotificationData data) {
    std::erase_if(_scheduled, [&](const ScheduledNotificationData& known) { return known.id == data.id; });
    _scheduled.push_back(data);
}

void LocalNotificationLogger::saveBaseNotifications() {
    // The ids count up in the order of the days, just as Reminders::scheduleNotifications gives
    // them out. Both must agree, or the log names the wrong reminder.
    int id = NotificationsConfig::NOT_INVITATION;
    for (const int days : Config::CONFIG().notifications.days)
        saveNotificationData({id++, Reminders::inDays(days)});
}

void LocalNotificationLogger::logSentNotifications() {
    const double now = TimeUtils::now().milliseconds;
    for (; !_scheduled.empty(); _scheduled.pop_back()) {
        const auto [id, date] = _scheduled.back();
        if (date.milliseconds >= now) continue;
        CommonLogger::logSentNotification(id, date);
        CloudLog::logSentNotification(id, date);
    }
}

}  // namespace game

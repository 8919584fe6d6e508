#pragma once
#include <vector>

#include "core/Value.h"
#include "game/app/Singleton.h"

namespace game {

struct ScheduledNotificationData {
    int id;
    Date date;
};

/// Keeps in mind what was scheduled when the player left, to tell at the return which of it has been shown.
class LocalNotificationLogger : public Singleton {
public:
    static LocalNotificationLogger* getInstance() { return singleton<LocalNotificationLogger>(); }

    /// In place of another with its id.
    void saveNotificationData(ScheduledNotificationData data);
    void saveBaseNotifications();
    /// Logs those that are past, and forgets all.
    void logSentNotifications();

private:
    std::vector<ScheduledNotificationData> _scheduled;
};

}  // namespace game

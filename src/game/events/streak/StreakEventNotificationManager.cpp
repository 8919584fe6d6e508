#include "game/events/streak/StreakEventNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

void StreakEventNotificationManager::refreshNotifications() {
    constexpr int OPENS = NotificationsConfig::ID_EVENT_START_StreakEvent;
    constexpr int CLOSES = NotificationsConfig::ID_EVENT_END_StreakEvent;
    Reminders::cancelCustomNotification(OPENS);
    Reminders::cancelCustomNotification(CLOSES);

    const auto isAhead = [](Date moment) { return moment > deviceTime(); };
    const StreakEventManager* streak = StreakEventManager::getInstance();
    if (const auto window = streak->window()) {
        const Date lastCall = window->end - 2h;
        if (streak->isRunning() && isAhead(lastCall))
            schedule(CLOSES, lastCall, "streak_notif_message_2"_text);
    } else if (const auto opening = streak->getEventStartDate(); opening && isAhead(*opening)) {
        schedule(OPENS, *opening, "streak_notif_message_1"_text);
    }
}

}  // namespace game

#include "game/events/expedition/run/ExpeditionNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

namespace {

constexpr double AFTER_BEGIN = 48, BEFORE_END = 20;  // hours

}  // namespace

/// Nobody is called to an event that is switched off.
void ExpeditionNotificationManager::refreshNotifications() {
    using Ids = NotificationsConfig;
    for (const int id : {Ids::ID_Expedition_EventStarted, Ids::ID_Expedition_EventReminder,
                         Ids::ID_Expedition_LivesRestored, Ids::ID_Expedition_EndingSoon})
        Reminders::cancelCustomNotification(id);
    const ExpeditionRun run = theExpedition()->run();
    if (!theExpedition()->isEventAvailable() || !run.hasEverBegun()) return;
    const double now = TimeUtils::now().milliseconds;
    const auto remind = [&](int id, double at, TextKey message) {
        if (at > now) schedule(id, {at}, message);
    };
    if (!run.isActive()) {
        if (run.hasNext())
            remind(Ids::ID_Expedition_EventStarted, run.nextStart().milliseconds,
                   "expedition_notification1"_text);
        return;
    }
    const double end = run.end().milliseconds;
    const double reminder = run.progress.iterationStartDate.milliseconds + TimeUtils::hoursToMS(AFTER_BEGIN);
    if (reminder < end) remind(Ids::ID_Expedition_EventReminder, reminder, "expedition_notification2"_text);
    const EventLives* lives = theExpedition()->lives();
    const double full = now + lives->untilFull();
    if (!lives->areFull() && !lives->areUnlimited() && full <= end)
        remind(Ids::ID_Expedition_LivesRestored, full, "expedition_notification3"_text);
    remind(Ids::ID_Expedition_EndingSoon, end - TimeUtils::hoursToMS(BEFORE_END),
           "expedition_notification4"_text);
}

}  // namespace game

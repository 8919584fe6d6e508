#include "game/events/build/BuildEventNotificationManager.h"

#include "game/app/AppData.h"
#include "game/app/NotificationsConfig.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

namespace {

constexpr double REMINDER_DELAY = 23;       // hours
constexpr double BEFORE_END_OF_LIVES = 10;  // minutes

}  // namespace

void BuildEventNotificationManager::refreshNotifications() {
    constexpr int LIVES = NotificationsConfig::ID_AttemptsRestore_BuildEvent;
    constexpr int COME_BACK = NotificationsConfig::ID_Reminder_BuildEvent;
    Reminders::cancelCustomNotification(LIVES);
    Reminders::cancelCustomNotification(COME_BACK);
    const BuildEventManager* build = BuildEventManager::getInstance();
    const double now = TimeUtils::now().milliseconds;
    if (!build->canShowBuildEventIcon()) {
        const BuildEventConfig* next = build->upcomingEvent();
        if (next && appData()->maxDoneLevel() >= next->availableFromLevel)
            schedule(COME_BACK, next->startTime,
                     TextKey::composed(buildTextKey(BuildTexts::COME_BACK, *next)));
        return;
    }
    const double end = build->endTime() - build->currentTime() + now;
    const auto remind = [&](int id, double at, TextKey message) {
        if (at > now && at <= end) schedule(id, {at}, message);
    };

    const EventLives* lives = build->lives();
    if (lives->areUnlimited())
        remind(LIVES, now + lives->unlimitedLeft() - TimeUtils::minutesToMs(BEFORE_END_OF_LIVES),
               "decorating_event_notif_msg4"_text);
    else if (!lives->areFull())
        remind(LIVES, now + lives->untilFull(),
               TextKey::composed(buildTextKey(BuildTexts::LIVES_ARE_BACK, build->config())));

    if (build->isAvailableByLevel() && build->eventData().isEventStarted)
        remind(COME_BACK, now + TimeUtils::hoursToMS(REMINDER_DELAY),
               TextKey::composed(buildTextKey(BuildTexts::COME_BACK, build->config())));
}

}  // namespace game

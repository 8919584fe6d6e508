/*
 * Cancels both reminders of the build event, then sets afresh those that its present state calls
 * for. Without an event to show, the only one possible announces the start of the next. While one
 * runs, the first reminder follows the lives and the second calls the player back.
 */
#include "game/events/build/BuildEventNotificationManager.h"

#include "game/app/AppData.h"
#include "game/app/NotificationsConfig.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/kit/tools/Clocks.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

namespace {

constexpr Span AFTER_LEAVING = 23h, BEFORE_END_OF_LIVES = 10min;

}  // namespace

void BuildEventNotificationManager::refreshNotifications() {
    constexpr int LIVES = NotificationsConfig::ID_AttemptsRestore_BuildEvent;
    constexpr int COME_BACK = NotificationsConfig::ID_Reminder_BuildEvent;
    Reminders::cancelCustomNotification(LIVES);
    Reminders::cancelCustomNotification(COME_BACK);
    const BuildEventManager* build = BuildEventManager::getInstance();
    if (!build->canShowBuildEventIcon()) {
        const BuildEventConfig* next = BuildEventDataProvider::next(serverTime());
        if (next && appData()->maxDoneLevel() >= next->availableFromLevel)
            schedule(COME_BACK, next->startTime,
                     TextKey::composed(buildTextKey(BuildTexts::COME_BACK, *next)));
        return;
    }
    const Span left = build->window().end() - serverTime();
    // A delay of zero or less, or one that passes the window's end, drops the reminder silently:
    // with 5h left, the one after 23h isn't set.
    const auto remind = [&](int id, Span later, TextKey message) {
        if (later > 0s && later <= left) schedule(id, deviceTime() + later, message);
    };

    const EventLives* lives = build->lives();
    // Unlimited lives with 30min left are announced in 20min; with 8min left the delay is -2min
    // and `remind` drops it. Full lives need no reminder.
    if (lives->areUnlimited())
        remind(LIVES, Span(lives->unlimitedLeft()) - BEFORE_END_OF_LIVES, "decorating_event_notif_msg4"_text);
    else if (!lives->areFull())
        remind(LIVES, Span(lives->untilFull()),
               TextKey::composed(buildTextKey(BuildTexts::LIVES_ARE_BACK, build->config())));

    if (build->isAvailableByLevel() && build->eventData().isEventStarted)
        remind(COME_BACK, AFTER_LEAVING,
               TextKey::composed(buildTextKey(BuildTexts::COME_BACK, build->config())));
}

}  // namespace game

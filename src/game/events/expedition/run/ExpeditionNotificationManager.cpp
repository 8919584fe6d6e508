/*
 * Plans the expedition's reminders anew from the run as it stands now. Between runs there is at
 * most the call to the next house; during one there may be three, for the open house, the lives
 * and the end.
 */
#include "game/events/expedition/run/ExpeditionNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

namespace {

constexpr Span AFTER_BEGIN = 48h, BEFORE_END = 20h;

}  // namespace

/// Nobody is called to an event that is switched off.
void ExpeditionNotificationManager::refreshNotifications() {
    using Ids = NotificationsConfig;
    // All four go first, so that an early return below leaves none from a former state.
    for (const int id : {Ids::ID_Expedition_EventStarted, Ids::ID_Expedition_EventReminder,
                         Ids::ID_Expedition_LivesRestored, Ids::ID_Expedition_EndingSoon})
        Reminders::cancelCustomNotification(id);
    const ExpeditionRun run = theExpedition()->run();
    if (!theExpedition()->isEventAvailable() || !run.hasEverBegun()) return;
    const Date now = deviceTime();
    // Drops whatever is already past, so the callers needn't check: in a run shorter than 20 hours
    // the last call would fall before its start.
    const auto remind = [&](int id, Date at, TextKey message) {
        if (at > now) schedule(id, at, message);
    };
    if (!run.isActive()) {
        if (run.hasNext())
            remind(Ids::ID_Expedition_EventStarted, run.nextStart(), "expedition_notification1"_text);
        return;
    }
    const Date end = run.end();
    // A run of 72 hours gets this after 48 and the last call after 52; one of 48 hours or less
    // goes without this one.
    const Date reminder = run.progress.iterationStartDate + AFTER_BEGIN;
    if (reminder < end) remind(Ids::ID_Expedition_EventReminder, reminder, "expedition_notification2"_text);
    const EventLives* lives = theExpedition()->lives();
    const Date full = now + Span(lives->untilFull());
    if (!lives->areFull() && !lives->areUnlimited() && full <= end)
        remind(Ids::ID_Expedition_LivesRestored, full, "expedition_notification3"_text);
    remind(Ids::ID_Expedition_EndingSoon, end - BEFORE_END, "expedition_notification4"_text);
}

}  // namespace game

/*
 * Plans the reminders when the app is deactivated, and has those that came due logged when it is
 * active again. Each plan starts from nothing: all are cancelled, then come the base reminders and
 * after them those of the events. A tap is kept in a singleton until it can be logged: build takes
 * one that came before it, and onTapped logs at once if the application has its data.
 */
#include "game/mobile/reminders/LocalNotificationManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/kit/texts/Language.h"
#include "game/mobile/reminders/LocalNotificationLogger.h"
#include "game/mobile/reminders/Reminders.h"
#include "platform/Notifications.h"

namespace game {

namespace {

/// A tap may come before there is a manager, or a player to log it for.
struct Tap {
    // Holds the latest tap alone, and is empty again once that has been logged.
    std::optional<int> openedByNotificationId;
};

void logTap() {
    // Taken out as it is read, so that build and onTapped can't both log the same tap.
    const auto id = std::exchange(singleton<Tap>()->openedByNotificationId, std::nullopt);
    if (!id) return;
    CommonLogger::logNotification(*id);
    CloudLog::logDialogsShowing(join(*id), "Notification");
}

void onTapped(int id) {
    if (id <= 0) return;
    singleton<Tap>()->openedByNotificationId = id;
    if (const auto* application = global<Application>(); !application || !application->data) return;
    logTap();
    LocalNotificationLogger::getInstance()->logSentNotifications();
}

}  // namespace

void LocalNotificationManager::registerForNotifications() {
    auto* notifications = global<platform::Notifications>();
    if (notifications && notifications->isSupported()) notifications->listenToTaps(always(onTapped));
}

void LocalNotificationManager::build() {
    logTap();
    _events = makeForEvents(events(), &Event::reminders);
    app()->onDeActivatedEvent.addListener(on<&LocalNotificationManager::refreshNotifications>(this));
    app()->onActivatedEvent.addListener(
        on<&LocalNotificationLogger::logSentNotifications>(LocalNotificationLogger::getInstance()));
}

void LocalNotificationManager::refreshNotifications() {
    Reminders::cancelAllNotifications();
    if (AccountDeletionManager::getInstance()->accountDeleted) return;  // he wants to hear no more
    scheduleBaseReminders();
    // Guarded one by one, so that an event that fails doesn't keep the others from planning
    // theirs.
    for (INotificationManager* event : _events) guarded([event] { event->refreshNotifications(); });
}

void LocalNotificationManager::scheduleBaseReminders() {
    constexpr TextKey TEXTS[] = {"local_notif_2"_text, "local_notif_3"_text, "local_notif_4"_text};
    // A reference, since Reminders::scheduleNotifications reads title and texts from this same
    // config. They must be filled in before it is called.
    ReminderConfig& config = Config::CONFIG().notifications;
    config.title = getText("local_notif_title");
    config.texts.clear();
    // The three texts take turns: with five days, the fourth gets "local_notif_2" again and the
    // fifth "local_notif_3".
    for (size_t i = 0; i < config.days.size(); ++i)
        config.texts.push_back(getText(TEXTS[i % std::size(TEXTS)]));
    Reminders::scheduleNotifications();
    LocalNotificationLogger::getInstance()->saveBaseNotifications();
}

void LocalNotificationManager::cancelSomeNotificationsOnActivate() {
    for (INotificationManager* event : _events) event->cancelOnActivate();
}

}  // namespace game

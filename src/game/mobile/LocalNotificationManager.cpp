#include "game/mobile/LocalNotificationManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/events/streak/StreakEventNotificationManager.h"
#include "game/events/welcomeBack/WelcomeBackNotificationManager.h"
#include "game/mobile/QZMobileUtils.h"
#include "platform/Notifications.h"

namespace game {

namespace {

/// A tap may come before there is a manager, or a player to log it for.
struct Tap {
    std::optional<int> openedByNotificationId;
};

void logTap() {
    const auto id = std::exchange(singleton<Tap>()->openedByNotificationId, std::nullopt);
    if (!id) return;
    CommonLogger::logNotification(*id);
    CloudManager::logDialogsShowing(join(*id), "Notification");
}

void onTapped(int id) {
    if (id <= 0) return;
    singleton<Tap>()->openedByNotificationId = id;
    if (const auto* application = global<Application>(); application && application->data) logTap();
}

}  // namespace

void LocalNotificationManager::registerForNotifications() {
    auto* notifications = global<platform::Notifications>();
    if (notifications && notifications->isSupported()) notifications->listenToTaps(always(onTapped));
}

/// Not built yet: travel, fortune wheel, build event, expedition, race and double profit follow the streak.
void LocalNotificationManager::build() {
    logTap();
    _events = {
        make<StreakEventNotificationManager>(),
        make<WelcomeBackNotificationManager>(),
    };
    app()->onDeActivatedEvent.addListener(on<&LocalNotificationManager::planAll>(this));
}

void LocalNotificationManager::planAll() {
    QZMobileUtils::cancelAllNotifications();
    for (INotificationManager* event : _events)
        Context::current().enter([event] { event->refreshNotifications(); });
}

}  // namespace game

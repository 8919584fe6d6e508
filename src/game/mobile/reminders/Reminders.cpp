/*
 * Passes reminders, pushes and the question of permission on to the device's notification service.
 * Reminders and pushes are looked up apart, since a device may support one without the other, and
 * a null service means that nothing is done. Permission leads on to the push token: a watch made
 * at the first request hears each change of status and registers for pushes once they are allowed.
 * The token that then arrives is saved and handed to the callback given to init.
 */
#include "game/mobile/reminders/Reminders.h"

#include <cmath>

#include "core/Json.h"
#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "game/app/NotificationsConfig.h"
#include "game/kit/device/DeviceServices.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "platform/Notifications.h"

namespace game {

namespace {

using platform::Notifications;

constexpr std::string_view AUTHORISED = "authorised", NOT_DETERMINED = "not_determined", DENIED = "denied";

Notifications* deviceReminders() {
    auto* service = global<Notifications>();
    return service && service->isSupported() ? service : nullptr;
}

Notifications* devicePushes() {
    auto* service = global<Notifications>();
    return service && service->isPushSupported() ? service : nullptr;
}

/// The player's one permission holds for both.
Notifications* eitherService() { return deviceReminders() ? deviceReminders() : devicePushes(); }

// May be called at any time: without push support or permission it does nothing.
void fetchTokenIfAllowed() {
    if (devicePushes() && devicePushes()->status() == AUTHORISED) devicePushes()->registerPush();
}

/// From the first question on, for the rest of the run.
struct PermissionWatch : Object {
    Callback<std::string> onStatus;

    void build() override {
        eitherService()->statusChanged.addListener(on<&PermissionWatch::onChange>(this));
    }
    void onChange(Object*, const std::string& status) {
        onStatus(status);
        fetchTokenIfAllowed();
    }
};

}  // namespace

void Reminders::init(Callback<std::string> pushRegistered, Callback<Value> pushSelected) {
    Notifications* pushes = devicePushes();
    if (!pushes) return;
    pushes->pushToken.addListener(always([pushRegistered](Object*, const std::string& token) {
        // Stored before the callback runs, so that getPushDeviceToken already gives the new token
        // there.
        MobileData::instance().deviceToken = token;
        MobileData::instance().save();
        pushRegistered(token);
    }));
    pushes->listenToPushes(always([pushSelected](const std::string& text) {
        // A push whose text can't be parsed is dropped, and the callback never hears of it.
        if (const auto payload = parseJson(text)) pushSelected(*payload);
    }));
}

const std::string& Reminders::getPushDeviceToken() { return MobileData::instance().deviceToken; }

// ---- the schedule

void Reminders::scheduleCustomNotification(Date date, std::string title, std::string message, int id) {
    if (Notifications* reminders = deviceReminders())
        reminders->schedule(id, date.milliseconds,
                            {.title = std::move(title),
                             .text = std::move(message),
                             .icon = "assets/notifications/largeIcon.png",
                             .sound = "assets/notifications/notification"});
}

void Reminders::cancelCustomNotification(int id) {
    if (Notifications* reminders = deviceReminders()) reminders->cancel(id);
}

void Reminders::cancelAllNotifications() {
    if (Notifications* reminders = deviceReminders()) reminders->cancelAll();
}

void Reminders::scheduleNotifications() {
    const ReminderConfig& config = Config::CONFIG().notifications;
    // The shorter list sets the count, so a day without a text gets no reminder. The texts are
    // those that LocalNotificationManager has put into the config just before.
    for (size_t i = 0; i < std::min(config.days.size(), config.texts.size()); ++i)
        scheduleCustomNotification(inDays(config.days[i]), config.title, config.texts[i],
                                   NotificationsConfig::NOT_INVITATION + static_cast<int>(i));
}

Date Reminders::inDays(int days) {
    const Date now = TimeUtils::now();
    // Wall time is given in whole minutes, so the rest of the minute is added below: at 18:20:45,
    // 3 days give 18:20:00 on that day plus 45 seconds. Adding 72 hours instead would miss the
    // time of day when the clocks change in between.
    const Date minute = TimeUtils::atWallTime(now, days, TimeUtils::wallTime(now).minutes);
    return {minute.milliseconds + std::fmod(now.milliseconds, TimeUtils::MINUTE)};
}

// ---- the permission

bool Reminders::isRegisteredForNotifications() {
    return deviceReminders() && deviceReminders()->status() == AUTHORISED;
}

void Reminders::registerForNotifications(Callback<std::string> onStatus) {
    Notifications* service = eitherService();
    if (!service) return;
    // Made only after the check above, since its build uses the service without testing for null.
    auto* watch = singleton<PermissionWatch>();
    // The one watch serves all callers: a new callback takes the place of the last, and a call
    // without one, like that in tryToAskNotificationsAuthorisation, leaves it as it is.
    if (onStatus) watch->onStatus = std::move(onStatus);
    if (service->status() == NOT_DETERMINED)
        service->ask();
    else if (service->status() == DENIED)
        service->openSettings();
    else
        fetchTokenIfAllowed();
}

void Reminders::tryToAskNotificationsAuthorisation() {
    fetchTokenIfAllowed();
    if (Config::CONFIG().notifications.autoregister && DeviceServices::notificationStatus() == NOT_DETERMINED)
        registerForNotifications();
}

}  // namespace game

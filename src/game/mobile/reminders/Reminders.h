#pragma once
#include <string>

#include "core/Callback.h"
#include "core/Value.h"

namespace game {

/// The one way to the device's reminders and pushes. Where it has none, nothing happens.
class Reminders {
public:
    static constexpr int NOT_CUSTOM = 100;

    static void init(core::Callback<std::string /*token*/> pushRegistered,
                     core::Callback<core::Value /*payload*/> pushSelected);

    /// One takes the place of another with its id.
    static void scheduleCustomNotification(core::Date date, std::string title, std::string message,
                                           int id = NOT_CUSTOM);
    static void cancelCustomNotification(int id = NOT_CUSTOM);
    static void cancelAllNotifications();
    /// Those for a player who stays away, as the build's settings have them now.
    static void scheduleNotifications();
    /// So many days from now, at the same time of day.
    static core::Date inDays(int days);

    static bool isRegisteredForNotifications();
    /// Lets the device ask; after a no, opens its settings. `onStatus` hears of every later change.
    static void registerForNotifications(core::Callback<std::string> onStatus = {});
    /// Renews the token, and asks a player who has never been asked, if the build's settings say so.
    static void tryToAskNotificationsAuthorisation();
    static const std::string& getPushDeviceToken();
};

}  // namespace game

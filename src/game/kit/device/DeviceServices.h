#pragma once
// Not all of it is called yet: the rest waits for a phone and its services.
#include <optional>
#include <string>

#include "core/Callback.h"
#include "core/Value.h"
#include "platform/Reports.h"

namespace game {

/// Which device this is, and what its attribution and analytics services are told. Both drop what they can't
/// take.
class DeviceServices {
public:
    static std::optional<std::string> getDeviceID();
    /// "maker product"
    static std::string getDeviceModel();
    /// "Android 13"
    static std::string getDeviceOS();
    /// Nothing until the device has told it, and for a player who doesn't want to be tracked.
    static std::optional<std::string> getAdvertisingID();
    /// Whether reminders may appear: "authorised", "not_determined", "denied", or "unknown".
    static std::string notificationStatus();

    static void registerPlayerID(std::string_view playerID);
    static void registerAttributionEvent(std::string_view name, const core::Value& parameters = {});
    /// The attribution service may know where this link leads: then it answers.
    static void performOnOpenAttribution(std::string_view url);
    static void logFireBaseEvent(std::string_view name, const core::Value& parameters = {});
    static void registerTutorialComplete();
    static void registerLevelAchieved(int level);

protected:
    static void askForAdvertisingId();
    static void startAttribution(core::Callback<platform::Telemetry::Answer> answered, bool isFirstLaunch);
};

}  // namespace game

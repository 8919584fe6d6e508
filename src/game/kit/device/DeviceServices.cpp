#include "game/kit/device/DeviceServices.h"

#include "core/Json.h"
#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "platform/Device.h"
#include "platform/Notifications.h"

namespace game {

namespace {

constexpr std::string_view NO_ID = "00000000";

/// Nothing until the device has told it, and for a player who doesn't want to be tracked.
struct AdvertisingId {
    std::optional<std::string> value;
};

}  // namespace

void DeviceServices::startAttribution(Callback<platform::Telemetry::Answer> answered, bool isFirstLaunch) {
    auto* telemetry = global<platform::Telemetry>();
    if (!telemetry) return;
    telemetry->attributionAnswered.addListener(
        always([answered](Object*, const platform::Telemetry::Answer& answer) { answered(answer); }));
    telemetry->startAttribution({Config::CONFIG().attributionKey, Config::CONFIG().batchsenderid});
    if (isFirstLaunch) registerAttributionEvent("first_open_before_player_id");
}

void DeviceServices::askForAdvertisingId() {
    global<platform::Device>()->advertisingId(always([](const std::string& id, bool isLimited) {
        if (!isLimited) singleton<AdvertisingId>()->value = id;
    }));
}

void DeviceServices::registerAttributionEvent(std::string_view name, const Value& parameters) {
    if (auto* telemetry = global<platform::Telemetry>())
        telemetry->attribute(name, parameters.isNone() ? "" : toJson(parameters));
}

void DeviceServices::logFireBaseEvent(std::string_view name, const Value& parameters) {
    if (auto* telemetry = global<platform::Telemetry>(); telemetry && telemetry->isSupported())
        telemetry->event(name, parameters);
}

void DeviceServices::registerPlayerID(std::string_view playerID) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->setCustomer(playerID);
}

void DeviceServices::performOnOpenAttribution(std::string_view url) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->openedWith(url);
}

void DeviceServices::registerTutorialComplete() {
    registerAttributionEvent("af_tutorial_completion");
    logFireBaseEvent("tutorial_complete");
}

void DeviceServices::registerLevelAchieved(int level) {
    registerAttributionEvent("af_level_achieved", Value::record({{"af_level", level}}));
}

std::string DeviceServices::notificationStatus() {
    const auto* service = global<platform::Notifications>();
    const bool isThere = service && (service->isSupported() || service->isPushSupported());
    return isThere ? service->status() : "unknown";
}

std::optional<std::string> DeviceServices::getDeviceID() {
    const auto& id = global<platform::Device>()->facts().uniqueId;
    return id && *id != NO_ID ? id : std::nullopt;
}

std::string DeviceServices::getDeviceModel() {
    const platform::DeviceFacts& facts = global<platform::Device>()->facts();
    return join(facts.manufacturer, " ", facts.product);
}

std::string DeviceServices::getDeviceOS() {
    return "Android " + global<platform::Device>()->facts().osVersion;
}

std::optional<std::string> DeviceServices::getAdvertisingID() { return singleton<AdvertisingId>()->value; }

}  // namespace game

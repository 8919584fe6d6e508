/*
 * Hands events to the platform's telemetry, with their details as JSON text, and drops them where
 * there is none.
 */
#include "project/eventLogging/AppsFlyerLogger.h"

#include "core/Json.h"
#include "platform/Reports.h"
#include "project/app/AppData.h"
#include "project/app/Application.h"

namespace game {

namespace {

constexpr int LAST_LOW_LEVEL = 8;

}  // namespace

void AppsFlyerLogger::logEvent(std::string_view name, const Value& details) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->attribute(name, toJson(details));
}

void AppsFlyerLogger::logOnLowLevelEvent(std::string_view message) {
    auto* telemetry = global<platform::Telemetry>();
    // The limit is included: with 8 as the highest level done the event is sent, with 9 it isn't.
    if (telemetry && Application::instance()->data->maxDoneLevel() <= LAST_LOW_LEVEL)
        telemetry->attribute(message, "");
}

}  // namespace game

/*
 * Brings attribution events down to one call of the device services. Dialog events pass through
 * logOnLowLevelEvent(), which drops them for players who are too far on, and then through
 * logEvent(), which adds the default parameters.
 */
#include "game/analytics/AppsFlyerLogger.h"

#include "core/Json.h"
#include "core/Log.h"
#include "game/analytics/DefaultParameters.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceServices.h"

namespace game {

namespace {

// Inclusive: with 8 as the highest level done events still go out, with 9 they stop.
constexpr int LAST_LOW_LEVEL = 8;

}  // namespace

void AppsFlyerLogger::logEvent(std::string_view name, const Value& details) {
    // A detail whose key is one of the fact numbers, such as "6", is overwritten here.
    const Value parameters = DefaultParameters::addNumbered(details);
    log(Level::DETAIL, "Attribution event ", name, " ", toJson(parameters));
    DeviceServices::registerAttributionEvent(name, parameters);
}

void AppsFlyerLogger::logOnLowLevelEvent(std::string_view message, const Value& details) {
    if (appData()->maxDoneLevel() <= LAST_LOW_LEVEL) logEvent(message, details);
}

void AppsFlyerLogger::logDialogView(std::string_view type) {
    logOnLowLevelEvent("dialog_view", Value::record({{"type", type}}));
}

void AppsFlyerLogger::logDialogAction(std::string_view type, std::string_view action) {
    logOnLowLevelEvent("dialog_action", Value::record({{"type", type}, {"action", action}}));
}

}  // namespace game

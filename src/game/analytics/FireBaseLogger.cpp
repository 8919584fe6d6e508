#include "game/analytics/FireBaseLogger.h"

#include "core/Context.h"
#include "game/analytics/DefaultParameters.h"
#include "game/kit/device/DeviceServices.h"

namespace game {

void FireBaseLogger::logEvent(std::string_view name, const core::Value& parameters) {
    DeviceServices::logFireBaseEvent(name, DefaultParameters::addNamed(parameters));
}

void FireBaseLogger::logCrashlyticsPlayerId(std::string_view playerId) {
    if (auto* crashes = core::global<platform::Crashes>()) crashes->setUser(playerId);
}

void FireBaseLogger::logCrashlyticsError(const platform::ErrorInfo& error) {
    if (auto* crashes = core::global<platform::Crashes>()) crashes->record(error);
}

}  // namespace game

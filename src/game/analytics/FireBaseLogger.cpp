#include "game/analytics/FireBaseLogger.h"

#include "core/Context.h"

namespace game {

void FireBaseLogger::logEvent(std::string_view name, const core::Value& parameters) {
    if (auto* telemetry = core::global<platform::Telemetry>()) telemetry->event(name, parameters);
}

void FireBaseLogger::logCrashlyticsPlayerId(std::string_view playerId) {
    if (auto* crashes = core::global<platform::Crashes>()) crashes->setUser(playerId);
}

void FireBaseLogger::logCrashlyticsError(const platform::ErrorInfo& error) {
    if (auto* crashes = core::global<platform::Crashes>()) crashes->record(error);
}

}  // namespace game

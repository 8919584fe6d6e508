#pragma once
#include <string_view>

#include "platform/Reports.h"

namespace game {

/// Events for the analytics service, with the named default parameters; and errors for the crash reporter.
class FireBaseLogger {
public:
    static void logEvent(std::string_view name, const core::Value& parameters = {});
    static void logCrashlyticsPlayerId(std::string_view playerId);
    static void logCrashlyticsError(const platform::ErrorInfo& error);
};

}  // namespace game

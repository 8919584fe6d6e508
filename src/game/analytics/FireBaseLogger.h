#pragma once
#include <string_view>

#include "platform/Reports.h"

namespace game {

/// Not built yet: tells the analytics service and the crash reporter what they should know, where there are
/// any.
class FireBaseLogger {
public:
    static void logEvent(std::string_view name, const core::Value& parameters = {});
    static void logCrashlyticsPlayerId(std::string_view playerId);
    static void logCrashlyticsError(const platform::ErrorInfo& error);
};

}  // namespace game

#pragma once
#include <string_view>

#include "platform/Reports.h"

namespace game {

/// Tells the crash reporter what it should know, where there is one.
class FireBaseLogger {
public:
    static void logCrashlyticsPlayerId(std::string_view playerId);
    static void logCrashlyticsError(const platform::ErrorInfo& error);
};

}  // namespace game

#pragma once
#include <string_view>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Not built yet: analytics events that all features share.
class CommonLogger {
public:
    static void logBoosterEarned(std::string_view bonusName, std::string_view location, int amount);
    static void logTutorial(int) {}
    static void logLevelStart();
    static void logLevelUp(const Value& fields, int stars);
    static void logLevelFailed(const Value& fields);
    static void logCurrencyEarned(std::string_view currency, std::string_view location, int amount);
    static void logCurrencySpend(std::string_view currency, std::string_view location, int amount);
    static void logBoosterUsed(std::string_view bonusName, bool isMusicBox = false);
    /// The player has tapped this reminder.
    static void logNotification(int id);
};

}  // namespace game

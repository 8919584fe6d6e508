/*
 * Gives each game event its name and parameters and passes it on: earned currency and
 * notifications go to both loggers, the start of a level to FireBaseLogger alone.
 */
#include "project/eventLogging/CommonLogger.h"

#include "project/eventLogging/AppsFlyerLogger.h"
#include "project/eventLogging/FireBaseLogger.h"

namespace game {

namespace {

void logToBoth(std::string_view name, const Value& parameters) {
    AppsFlyerLogger::logEvent(name, parameters);
    FireBaseLogger::logEvent(name, parameters);
}

}  // namespace

void CommonLogger::logLevelStart() { FireBaseLogger::logEvent("level_start"); }

void CommonLogger::logCurrencyEarned(std::string_view currency, std::string_view location, int amount) {
    // The location is reported as the source, and the currency as the item.
    logToBoth("currency_earned",
              Value::record({{"source", location}, {"item_id", currency}, {"item_amount", amount}}));
}

void CommonLogger::logNotification(int id) { logToBoth("notification", Value::record({{"id", id}})); }

}  // namespace game

#include "game/analytics/CommonLogger.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/analytics/FireBaseLogger.h"
#include "game/rewards/Bonus.h"

namespace game {

namespace {

void logToBoth(std::string_view name, const Value& parameters) {
    AppsFlyerLogger::logEvent(name, parameters);
    FireBaseLogger::logEvent(name, parameters);
}

}  // namespace

void CommonLogger::logLevelStart() { FireBaseLogger::logEvent("level_start"); }

void CommonLogger::logLevelUp(const Value& fields, int) { logToBoth("level_up", fields); }
void CommonLogger::logLevelFailed(const Value& fields) { logToBoth("level_fail", fields); }

void CommonLogger::logBoosterEarned(std::string_view bonusName, std::string_view location, int amount) {
    const Bonus* bonus = Bonus::find(bonusName);
    const std::string_view item = bonus ? bonus->itemId : bonusName;
    logToBoth("booster_earned",
              Value::record({{"item_id", item}, {"item_amount", amount}, {"source", location}}));
}

void CommonLogger::logCurrencyEarned(std::string_view currency, std::string_view location, int amount) {
    logToBoth("currency_earned",
              Value::record({{"source", location}, {"item_id", currency}, {"item_amount", amount}}));
}

void CommonLogger::logCurrencySpend(std::string_view currency, std::string_view location, int amount) {
    logToBoth("currency_spend",
              Value::record({{"source", location}, {"item_id", currency}, {"item_amount", amount}}));
}

void CommonLogger::logBoosterUsed(std::string_view bonusName, bool isMusicBox) {
    const Bonus* bonus = Bonus::find(bonusName);
    logToBoth("booster_used",
              Value::record({{"item_id", bonus ? bonus->itemId : bonusName}, {"music_box", isMusicBox}}));
}

void CommonLogger::logNotification(int id) { logToBoth("notification", Value::record({{"id", id}})); }

}  // namespace game

/*
 * Gathers reports about saving bundles into one and sends it once they have paused. Sending notes
 * the state on the device, looks for the player's row on the server, and then updates or creates
 * it.
 */
#include "game/cloud/logs/BundlesErrorLogger.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/Parse.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"

namespace game {

namespace {

constexpr double UNTIL_SENT = 5;  // seconds after the last report
constexpr const char* CLASS = "AssetBundlesErrors";

void saveRow(const Value& found, const Value& player, bool isFixed, const std::string& message) {
    const std::string id = found["results"][0]["objectId"].text();
    // A row that exists keeps its first message; only its state changes.
    if (id.empty())
        Parse::Post(CLASS, Value::record({{"playerId", player}, {"isFixed", isFixed}, {"message", message}}));
    else
        Parse::Put(CLASS, id, Value::record({{"isFixed", isFixed}}));
}

}  // namespace

void BundlesErrorLogger::logParseBundleError(bool isFixed, const std::string& message) {
    singleton<BundlesErrorLogger>()->add(isFixed, message);
}

void BundlesErrorLogger::add(bool isFixed, const std::string& message) {
    // Each report starts the wait anew: those at 0, 3 and 6 seconds go out together at 11.
    if (_sending) _sending->leaveClock();
    // One failure among the reports makes the whole batch a failure.
    _isFixed &= isFixed;
    _message = message;
    _sending = globalClock()->delayCall(on<&BundlesErrorLogger::send>(this), UNTIL_SENT);
}

void BundlesErrorLogger::send() {
    _sending = nullptr;
    const bool isFixed = std::exchange(_isFixed, true);
    AssetBundleLocalDataManager::getInstance()->saveFileErrors(!isFixed);

    const Value player = Parse::pointer("Player", appData()->playerId());
    // The message is copied, as another report may replace it before the answer comes.
    Parse::Get(
        CLASS, {.where = Value::record({{"playerId", player}})},
        always([=, message = _message](const Value& found) { saveRow(found, player, isFixed, message); }));
}

}  // namespace game

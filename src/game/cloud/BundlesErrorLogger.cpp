/*
 * Gathers reports about asset bundles and sends their outcome in one go, 5 seconds after the last
 * of them. A new report restarts the wait and replaces the message. Sending first looks for the
 * player's row on the server, and the answer decides whether that row is changed or a new one
 * made.
 */
#include "game/cloud/BundlesErrorLogger.h"

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/Parse.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "platform/Http.h"

namespace game {

namespace {

constexpr double UNTIL_SENT = 5;  // seconds after the last report
constexpr const char* CLASS = "AssetBundlesErrors";

std::string address(std::string_view rest) {
    return join(Config::CONFIG().backendUrl, "classes/", CLASS, rest);
}

// An empty id means that no row was found, so one is made with player and message. A row that
// exists only has its flag changed and keeps its old message.
void saveRow(const Value& found, const Value& player, bool isFixed, const std::string& message) {
    const std::string id = found["results"][0]["objectId"].text();
    if (id.empty())
        Parse::Post(CLASS, Value::record({{"playerId", player}, {"isFixed", isFixed}, {"message", message}}),
                    {}, {});
    else
        Parse::Call(address("/" + platform::encodeForUrl(id)), "PUT", Value::record({{"isFixed", isFixed}}),
                    {}, {});
}

}  // namespace

void BundlesErrorLogger::logParseBundleError(bool isFixed, const std::string& message) {
    singleton<BundlesErrorLogger>()->add(isFixed, message);
}

void BundlesErrorLogger::add(bool isFixed, const std::string& message) {
    if (_sending) _sending->leaveClock();
    // One unfixed error is enough: after true, false, true the flag is false until the next
    // sending.
    _isFixed &= isFixed;
    _message = message;
    _sending = globalClock()->delayCall(on<&BundlesErrorLogger::send>(this), UNTIL_SENT);
}

void BundlesErrorLogger::send() {
    _sending = nullptr;
    // Back to true for the next round, since a report can only lower it.
    const bool isFixed = std::exchange(_isFixed, true);
    AssetBundleLocalDataManager::getInstance()->saveFileErrors(!isFixed);

    const std::string& id = appData()->playerId();
    const Value player = Value::record({{"__type", "Pointer"}, {"objectId", id}, {"className", "Player"}});
    const std::string condition = toJson(Value::record({{"playerId", player}}));
    // The answer gets copies of flag and message, as a new report may change the members while the
    // request is under way.
    Parse::Call(address("?where=" + platform::encodeForUrl(condition)), "GET", nullptr,
                always([player, isFixed, message = _message](const Value& found) {
                    saveRow(found, player, isFixed, message);
                }),
                {});
}

}  // namespace game

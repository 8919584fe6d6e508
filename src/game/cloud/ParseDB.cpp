/*
 * Sends errors, warnings and the player's progress as records through Parse. Errors and warnings
 * start from the same common record. A player update sends what has been gathered since the last
 * successful one, as amounts to add. While it waits, these amounts count as under way. Success
 * takes them off the local counts, and failure leaves them there for the next update.
 */
#include "game/cloud/ParseDB.h"

#include "core/Log.h"
#include "game/analytics/ErrorDescription.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/Parse.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/RewardedAdsSaveData.h"
#include "platform/Http.h"

namespace game {

namespace {

constexpr int ANDROID = 2;

void setUnlessEmpty(Value& record, std::string_view field, const std::string& text) {
    if (!text.empty()) record[field] = text;
}

/// What all records of errors have.
Value commonRecord(const std::string& name) {
    Value record = Value::record({{"version", Config::CONFIG().version}, {"platform", ANDROID}});
    setUnlessEmpty(record, "name", name);
    const std::string& player = appData()->playerId();
    // A Parse pointer refers to the row of the player. Before the player has an id, the record
    // goes without it.
    if (!player.empty())
        record["playerId"] =
            Value::record({{"__type", "Pointer"}, {"objectId", player}, {"className", "Player"}});
    return record;
}

void addError(Value& record, const ParseDB::ErrorData& error) {
    record["message"] = error.message;
    if (error.id != platform::ErrorInfo::NO_ID) record["errorId"] = error.id;
    setUnlessEmpty(record, "stacktrace", error.stacktrace);
    setUnlessEmpty(record, "description",
                   error.description.empty() ? ErrorDescription::getErrorDescription() : error.description);
}

// Parse adds the amount to the stored number itself, so devices that report separately don't
// overwrite each other's counts.
Value increment(double amount) { return Value::record({{"__op", "Increment"}, {"amount", amount}}); }

void bookPlayTime(Application& app) {
    if (!app.sessionStartedTimeStamp) return;
    // The start moves up to now, so no span is booked twice: a start at 1000 ms booked at 61000
    // adds 60000, and a second call at 71000 adds 10000.
    const Date now = TimeUtils::now(), since = *std::exchange(app.sessionStartedTimeStamp, now);
    // A clock that was set back gives a negative span, which counts as 0.
    app.data->offlineSessionsLengthMs += std::max(0.0, now.milliseconds - since.milliseconds);
}

/// What the server has counted over all of the player's devices.
void takeTotals(const Value& reply, AppData& data) {
    const auto take = [&](const char* key, auto& total) {
        if (reply[key].flag()) readValue(reply[key], total);
    };
    take("IAPs", data.iapsCounter);
    take("totalRevenue", data.totalRevenue);
    take("totalAdsWatched", data.rewardedAdsData->rvTotalCount);
    take("totalSessionLength", data.totalSessionsLengthMs);
}

}  // namespace

void ParseDB::saveErrorData(const ErrorData& error, Callback<> onSuccess, Callback<Value> onFail) {
    // Two versions: for a crash the server gets the lean `record`, with only the common fields,
    // report and reason, while `onFail` is given the full `kept`.
    Value record = commonRecord(error.name), kept = record;
    addError(kept, error);
    const bool isCrash = error.message == NATIVE_CRASH;
    if (isCrash) {
        record["report"] = kept["report"] = error.stacktrace;
        record["reason"] = kept["reason"] = error.description;
    }
    Parse::Post(isCrash ? "NativeCrashes" : "Errors", isCrash ? record : kept,
                always([onSuccess = std::move(onSuccess)] { onSuccess(); }),
                always([onFail = std::move(onFail), kept] { onFail(kept); }));
}

void ParseDB::saveWarning(std::string_view message, std::string_view method) {
    log(Level::WARNING, message, " (", method, ")");
    Value record = commonRecord("");
    record["message"] = message;
    record["method"] = method;
    Parse::Post("AppWarning", record, {}, {});
}

void ParseDB::updatePlayer(Value fields, Callback<bool> done) {
    AppData* data = appData();
    if (data->playerId().empty()) return;
    // Booked first, so that the session still running is part of this update.
    bookPlayTime(*app());
    // With 5 sessions counted and 2 under way this sends 3. A call right after it finds 5 under
    // way and sends 0.
    const int sessions = std::max(0, data->offlineSessionsCount - _sessionsUnderWay);
    const double playTime = std::max(0.0, data->offlineSessionsLengthMs - _playTimeUnderWay);
    _sessionsUnderWay += sessions;
    _playTimeUnderWay += playTime;
    fields["sessionsCount"] = increment(sessions);
    if (playTime > 0) fields["totalSessionLength"] = increment(playTime);

    // Takes back just what this request added, whether it succeeded or not. Other updates under
    // way keep their share.
    const auto arrive = [=, this] {
        _sessionsUnderWay -= sessions;
        _playTimeUnderWay -= playTime;
    };
    const auto updated = [=](const Value& reply) {
        arrive();
        takeTotals(reply, *data);
        // What was played meanwhile is still to be told.
        data->offlineSessionsCount = std::max(0, data->offlineSessionsCount - sessions);
        // Subtracted, not zeroed: if 60000 ms were sent and the count has grown to 75000 since,
        // 15000 remain for the next update.
        data->offlineSessionsLengthMs = std::max(0.0, data->offlineSessionsLengthMs - playTime);
        data->write();
        done(true);
    };
    // The local counts stay untouched, so the next update sends the same amounts again.
    const auto failed = [=](const std::string& problem) {
        arrive();
        log(Level::INFO, "The player's record wasn't updated: ", problem);
        done(false);
    };
    const std::string id = platform::encodeForUrl(data->playerId());
    Parse::Call(join(Config::CONFIG().backendUrl, "classes/Player/", id), "PUT", fields, on(this, updated),
                on(this, failed));
}

}  // namespace game

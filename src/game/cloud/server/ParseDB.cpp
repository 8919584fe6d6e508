/*
 * Turns the game's questions and writes into calls of Parse, and the replies into a Lookup, a bool
 * or a Future. Searches go through search() or searchBy() to recordsOf(), which tells found, none
 * and failed apart, and takingFirst() picks one record where one is wanted. Updates of the player
 * wait in _updates: updatePlayer() starts the first, sendUpdate() writes it, and endUpdate()
 * answers it and starts the next. The shared appData() may belong to another player by the time a
 * reply comes, so the replies that store something here compare the player's id first.
 */
#include "game/cloud/server/ParseDB.h"

#include <cmath>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/app/saves/LeaderBoardSavableData.h"
#include "game/app/saves/RewardedAdsSaveData.h"
#include "game/kit/device/DeviceServices.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/App.h"

namespace game {

namespace {

using platform::Future;
using platform::Promise;
using Records = Lookup<Value::List>;

constexpr size_t BATCH_SIZE = 50;
constexpr int MOST_FRIENDSHIPS = 100;
constexpr double LARGEST_TOTAL = 1e13;           // more milliseconds than anybody lives
constexpr double LAST_DATE = 4'102'444'800'000;  // the year 2100: a later "now" is nonsense

/// In an entry of its own: if it throws, the request has not failed, and it isn't told so on top.
template <typename Answer>
void tell(const Callback<Answer>& done, const std::type_identity_t<Answer>& answer) {
    guarded([&] { done(answer); });
}

// Makes the handler for a request that got no reply. It answers "failed", so that the caller can't
// take silence for an empty result.
template <typename T>
Parse::Failure failing(const Callback<Lookup<T>>& done) {
    return always([done] { done(Lookup<T>::failed()); });
}

// Holds an answer back until the app is active. The inner callback keeps a copy of the answer,
// because the reference needn't live that long.
template <typename Answer>
Callback<Answer> inForeground(const Callback<Answer>& done) {
    return always([done](const Answer& answer) {
        global<platform::App>()->whenActive(always([done, answer] { done(answer); }));
    });
}

bool hasId(const Value& record) { return !record["objectId"].textContent().empty(); }
// A reply can arrive as a success and still carry an "error" field, so arriving alone doesn't make
// it good.
bool isGood(const Value& reply) { return reply.isRecord() && !reply.find("error"); }

// One record without an id makes the whole list a failure, and so does a reply where the list is
// missing. An empty list passes the first check, as all_of holds for it, and becomes "none".
Records recordsOf(const Value& list) {
    if (!list.isList() || !std::ranges::all_of(list.list(), hasId)) return Records::failed();
    return list.list().empty() ? Records::none() : list.list();
}

ParseDB::FoundAll takingFirst(const ParseDB::Found& done) {
    return always([done](const Records& all) {
        // The list has a front to take, because recordsOf() never gives an empty list as found.
        if (all.isFound()) return done(all->front());
        done(all.isNone() ? Lookup<Value>::none() : Lookup<Value>::failed());
    });
}

void search(std::string_view className, const Parse::Query& query, const ParseDB::FoundAll& done) {
    Parse::Get(className, query,
               always([done](const Value& reply) { tell(done, recordsOf(reply["results"])); }),
               failing(done));
}

/// Nobody is searched for by an empty id: everybody without an account has that one.
void searchBy(std::string_view function, const Member& key, const ParseDB::FoundAll& done) {
    if (key.value == "") return done(Records::none());
    Parse::Code(function, Value::record({key}),
                always([done](const Value& reply) { tell(done, recordsOf(reply["result"])); }),
                failing(done));
}

Future<Value> resultOf(std::string_view function, const Value& params = {}) {
    const Promise<Value> result;
    const auto answered = [result](const Value& reply) {
        guarded([&] {
            // The promise fails only when the reply has both "error" and "code". Otherwise its
            // "result" is passed on, whatever it holds.
            reply.find("error") && reply.find("code") ? result.fail(reply["error"])
                                                      : result.succeed(reply["result"]);
        });
    };
    Parse::Code(function, params, always(answered),
                always([result](const Parse::Error& error) { result.fail(error.text); }));
    return result;
}

Future<> doneOf(std::string_view function, const Value& params) {
    return resultOf(function, params).then(always([](const Value&) {}));
}

// Moves the time since the session's start into the offline length and starts counting anew from
// now, so that no stretch is booked twice. With a start at 10,000 ms, a call at 70,000 adds 60,000
// and the next at 100,000 adds 30,000. A clock that was set back adds 0, and without a started
// session nothing is booked.
void bookPlayTime(Application& app) {
    if (!app.sessionStartedTimeStamp) return;
    const Date now = TimeUtils::now(), since = *std::exchange(app.sessionStartedTimeStamp, now);
    app.data->offlineSessionsLengthMs += std::max(0.0, now.milliseconds - since.milliseconds);
}

// The local total stays as it is when the reply has no number, or one that is zero, negative or
// above the limit.
void takeTotal(const Value& told, double& total) {
    if (told.isNumber() && told.real() > 0 && told.real() <= LARGEST_TOTAL) total = told.real();
}

// Zero counts as "not told", so a local count is never set back to 0 by a reply.
void takeTotal(const Value& told, int& total) {
    if (const int count = countIn(told).value_or(0)) total = count;
}

Value deviceFields() {
    return Value::record({{"playerId", Parse::pointer("Player", appData()->playerId())},
                          {"name", DeviceServices::getDeviceModel()},
                          {"os", DeviceServices::getDeviceOS()},
                          {"version", Config::CONFIG().version},
                          {"notification_status", DeviceServices::notificationStatus()}});
}

Value withDeviceIds(Value fields) {
    fields["uniqueId"] = DeviceServices::getDeviceID().value_or("");
    fields["adId"] = DeviceServices::getAdvertisingID().value_or("");
    return fields;
}

Value withPlatformName(Value fields) {
    fields["platform"] = "Android";
    return fields;
}

// Without a stored device id there is no record to write to, and nothing is sent.
// createNewDevice() is what stores the id.
void putDevice(const Value& fields) {
    if (!appData()->deviceId.empty()) Parse::Put("Device", appData()->deviceId, fields);
}

}  // namespace

// ---- the player

void ParseDB::findPlayer(std::string_view objectId, Found done) {
    // The id is copied into a Value, since the text behind the string_view may be gone when the
    // reply arrives. A record with another id counts as failed, not as none: the question is still
    // open.
    const auto check = [done, id = Value(objectId)](const Lookup<Value>& player) {
        const bool isAnother = player.isFound() && (*player)["objectId"] != id;
        done(isAnother ? Lookup<Value>::failed() : player);
    };
    search("Player", {.where = Value::record({{"objectId", objectId}})}, takingFirst(always(check)));
}

void ParseDB::postPlayer(const Value& playerData, Found done) {
    const auto created = [done](const Value& reply) {
        tell(done, hasId(reply["result"]) ? reply["result"] : Lookup<Value>::failed());
    };
    Parse::Code("createPlayer", playerData, always(created), failing(done));
}

// Notes whose update it is at the time of the call, because it may have to wait. A size of 1 means
// that nothing else is under way, so it is sent now; a later one is sent by endUpdate().
void ParseDB::updatePlayer(Value fields, Callback<bool> done) {
    if (appData()->playerId().empty()) return done(false);
    _updates.push_back({appData()->playerId(), std::move(fields), std::move(done)});
    if (_updates.size() == 1) sendUpdate();
}

/// Two at once would both tell the same sessions, and the older might arrive last.
void ParseDB::sendUpdate() {
    AppData* data = appData();
    const std::string id = _updates.front().playerId;
    Value fields = _updates.front().fields;
    // The player has changed while the update waited. Its fields belong to the one before, so it
    // is answered with no and the next gets its turn.
    if (id != data->playerId()) return endUpdate(false);

    // Comes before the two counters are read, so that the session still running is told up to this
    // moment.
    bookPlayTime(*app());
    // Copies of what this request tells. The counters may grow before the reply comes, and just
    // these amounts are taken off then. A failed request takes nothing off, so the next update
    // tells them again.
    const int sessions = data->offlineSessionsCount;
    const double playTime = data->offlineSessionsLengthMs;
    if (!fields.find("sessionsCount")) fields["sessionsCount"] = Parse::increment(sessions);
    if (playTime > 0) fields["totalSessionLength"] = Parse::increment(playTime);
    // Before the region was checked the flag means nothing, so it is left out rather than sent as
    // false.
    if (data->PRIVACY_wasCheckedForGDPRRegion) fields["GDPR"] = data->PRIVACY_isUserInsideGDPRRegion;

    const auto answered = [=, this](const Value& reply) {
        // When another player has taken over meanwhile, the counters and totals in appData() are
        // his and stay untouched. The update itself still counts as done.
        if (isGood(reply) && id == data->playerId()) {
            takeTotals(reply);
            // What was played meanwhile is still to be told.
            data->offlineSessionsCount = std::max(0, data->offlineSessionsCount - sessions);
            // If 60,000 ms were told and 15,000 more were booked since, 75,000 - 60,000 leaves
            // 15,000 for the next update. The lower bound covers a counter that was reset in
            // between.
            data->offlineSessionsLengthMs = std::max(0.0, data->offlineSessionsLengthMs - playTime);
            data->write();
        }
        endUpdate(isGood(reply));
    };
    Parse::Put("Player", id, fields, on(this, answered), on(this, [this] { endUpdate(false); }));
}

void ParseDB::takeTotals(const Value& player) {
    AppData& data = *appData();
    takeTotal(player["IAPs"], data.iapsCounter);
    takeTotal(player["totalRevenue"], data.totalRevenue);
    takeTotal(player["totalAdsWatched"], data.rewardedAdsData->rvTotalCount);
    takeTotal(player["totalSessionLength"], data.totalSessionsLengthMs);
}

void ParseDB::endUpdate(bool isUpdated) {
    // The finished update stays in front while its callback runs. If the callback calls
    // updatePlayer(), the size becomes 2, so that one waits and is sent below. Were the front
    // popped first, the new one would be sent at once by updatePlayer() and again here.
    tell(_updates.front().done, isUpdated);
    _updates.pop_front();
    if (!_updates.empty()) sendUpdate();
}

void ParseDB::removePlayer(std::string_view playerId, bool isForced, Parse::Success success,
                           Parse::Failure error) {
    if (playerId == appData()->playerId() && !isForced) return;
    // When the current player is removed by force, both ids are the same.
    Value params = Value::record({{"playerId", playerId}, {"newId", appData()->playerId()}});
    const std::string& boardId = appData()->leaderBoard->playerRecordId;
    if (!boardId.empty()) params["globalBoardPlayerId"] = boardId;
    Parse::Code("removePlayer", params, std::move(success), std::move(error));
}

void ParseDB::removeAllDataFromParseClass(std::string_view className, std::string_view playerId,
                                          Parse::Success success, Parse::Failure error) {
    Parse::Code("removeClassEntries",
                Value::record({{"className", className}, {"playerId", playerId}, {"limit", 0}}),
                std::move(success), std::move(error));
}

void ParseDB::findPlayersByFbIds(const std::vector<std::string>& ids, FoundAll done) {
    searchBy("findPlayersByFbIds", {"fbIds", toValue(ids)}, done);
}

void ParseDB::findPlayersByAppleUIDs(const std::vector<std::string>& ids, FoundAll done) {
    searchBy("findPlayersByAppleUIDs", {"appleUIDs", toValue(ids)}, done);
}

void ParseDB::findDeletion(std::string_view playerId, Found done) {
    search("AccountDeletion",
           {.where =
                Value::record({{"playerId", Parse::pointer("Player", playerId)}, {"deletedAccount", true}})},
           takingFirst(done));
}

// ---- devices

void ParseDB::isDeviceIFAinDB(Found done) {
    // A device without an id gives an empty key, which searchBy() answers with "none" without
    // asking the server. That answer, too, waits until the app is active.
    searchBy("isDeviceIFAinDB", {"uniqueId", DeviceServices::getDeviceID().value_or("")},
             takingFirst(inForeground(done)));
}

void ParseDB::getDeviceCountLinkedToFb(std::string_view fbId, FoundAll done) {
    searchBy("getDeviceCountLinkedToFb", {"fbId", fbId}, inForeground(done));
}

void ParseDB::getDeviceCountLinkedToAppleUserId(std::string_view userId, FoundAll done) {
    searchBy("getDeviceCountLinkedToAppleUserId", {"userId", userId}, inForeground(done));
}

void ParseDB::createNewDevice(Callback<bool> done) {
    appData()->isProperDeviceName = true;
    // Remembers for whom the device is registered. If the player changes before the reply, the new
    // record points to the former one, so its id isn't stored and the answer is no.
    const auto created = [done, playerId = appData()->playerId()](const Value& reply) {
        const bool isOurs = hasId(reply) && playerId == appData()->playerId();
        if (isOurs) {
            appData()->deviceId = reply["objectId"].text();
            appData()->write();
        }
        tell(done, isOurs);
    };
    Parse::Post("Device", withPlatformName(withDeviceIds(deviceFields())), always(created),
                always([done] { done(false); }));
}

void ParseDB::updateDevice() { putDevice(withDeviceIds(deviceFields())); }

// Sends the same fields as updateDevice(), but with the platform and without the two device ids.
void ParseDB::updateDeviceName() { putDevice(withPlatformName(deviceFields())); }

void ParseDB::removeDevice(std::string_view deviceId) {
    if (!deviceId.empty()) Parse::Code("removeDevice", Value::record({{"deviceId", deviceId}}));
}

// ---- friends

void ParseDB::getAllFriendships(FoundAll done) {
    const std::string& me = appData()->facebookUserId;
    // A friendship is one row with two sides. saveFriendships() puts the current player under
    // playerFbId, so where a friend has saved it the player stands under friendId, and both have
    // to be searched.
    const Value::List either{Value::record({{"playerFbId", me}}), Value::record({{"friendId", me}})};
    search("Friendship", {.where = Value::record({{"$or", either}}), .limit = MOST_FRIENDSHIPS}, done);
}

void ParseDB::saveFriendships(const std::vector<std::string>& friendIds, Callback<bool> done) {
    Value::List requests;
    for (const std::string& id : friendIds)
        requests.push_back(Parse::batchWrite(
            "Friendship", Value::record({{"friendId", id}, {"playerFbId", appData()->facebookUserId}})));
    // Without friends there are no requests, and the answer is yes at once.
    runBatchRequests(requests, std::move(done));
}

void ParseDB::runBatchRequests(const Value::List& requests, Callback<bool> done) {
    if (requests.empty()) return done(true);
    auto first = requests.begin();
    // The strict comparison leaves between 1 and 50 requests for the last batch, the one that
    // carries the callbacks: 120 go as 50, 50 and 20, and 100 as 50 and 50. With >= the 100 would
    // end in an empty batch.
    for (; requests.end() - first > std::ptrdiff_t{BATCH_SIZE}; first += BATCH_SIZE)
        Parse::Batch({first, first + BATCH_SIZE});
    Parse::Batch({first, requests.end()}, always([done] { tell(done, true); }),
                 always([done] { done(false); }));
}

// ---- questions

Future<std::string> ParseDB::getCountryCode() {
    return resultOf("getCountryCode").then(always([](const Value& code) { return code.textContent(); }));
}

void ParseDB::getTimeStamp(Callback<Lookup<double>> done) {
    const auto answered = [done](const Value& reply) {
        // The server's time may come as a plain number or as a date; both end as milliseconds.
        const Value& result = reply["result"];
        const double time = result.isNumber() ? result.real() : result.date().milliseconds;
        // Both bounds are exclusive: 1,700,000,000,000 passes, while 0 and the first moment of
        // 2100 count as failed.
        tell(done, isGood(reply) && time > 0 && time < LAST_DATE ? time : Lookup<double>::failed());
    };
    Parse::Code("timestamp", {}, always(answered), failing(done));
}

// ---- the collection and the race

Future<Value> ParseDB::getSets(int collectionType, int iteration) {
    return resultOf("getSets", Value::record({{"playerId", appData()->playerId()},
                                              {"collectionType", collectionType},
                                              {"iteration", iteration},
                                              {"version", Config::CONFIG().version}}));
}

Future<> ParseDB::saveCollectedSetItems(const Value::List& items) {
    return doneOf("saveCollectedItems", Value::record({{"items", items}}));
}

Future<> ParseDB::savePlayerSets(const Value::List& playerSets, std::string_view parentObjectId) {
    return doneOf("updatePlayerSets", Value::record({{"playerSets", playerSets},
                                                     {"parentObjectId", parentObjectId},
                                                     {"version", Config::CONFIG().version}}));
}

Future<> ParseDB::cleanAllPlayerSetItems() {
    return doneOf("clearAllCollectionData", Value::record({{"playerId", appData()->playerId()}}));
}

void ParseDB::updateCompetition(Value data, Parse::Success success, Parse::Failure error) {
    // The data is a copy, so the caller's own stays as it was. A version or platform that it
    // already holds is overwritten.
    data["version"] = Config::CONFIG().version;
    Parse::Code("competitionUpdate", withPlatformName(std::move(data)), std::move(success), std::move(error));
}

void ParseDB::competitionFindPlayerProgress(const Value& data, Parse::Success success, Parse::Failure error) {
    // Unlike updateCompetition(), this adds neither version nor platform; the caller puts in what
    // is needed.
    Parse::Code("competitionFindPlayerProgress", data, std::move(success), std::move(error));
}

}  // namespace game

/*
 * Builds requests for the server, sends them and hands the reply to a success or an error
 * callback. Get, Post, Put, Delete, Code and Batch go through Call, while Write gives its ready
 * JSON straight to send. There the request waits for the save before it goes to Http, and an Asker
 * travels along to take the reply: it parses the body, tells Internet how the call went, and runs
 * the callback. pointer, increment and the batch helpers build values and send nothing.
 */
#include "game/cloud/server/Parse.h"

#include "core/Json.h"
#include "core/Log.h"
#include "core/Stack.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/server/Internet.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/LogRules.h"
#include "platform/Http.h"

namespace game {

namespace {

using platform::encodeForUrl;

constexpr int CALL_TIMEOUT_SEC = 15;
constexpr int OBJECT_NOT_FOUND = 101, BAD_COLUMN_NAME = 105, WRONG_TYPE = 111;  // codes of refusals
constexpr size_t LARGE_ANSWER = 20'000;  // bytes, which take half a millisecond to read
constexpr int LONGEST_EXCUSE = 200;      // letters of what a server gives as its reason

struct DeveloperSwitch {
    bool areCallsDisabled = false;
};

std::string classPath(std::string_view className) { return "classes/" + encodeForUrl(className); }
std::string recordPath(std::string_view className, std::string_view objectId) {
    return join(classPath(className), '/', encodeForUrl(objectId));
}
std::string addressOf(const std::string& path) { return Config::CONFIG().backendUrl + path; }

/// "?where=%7B…&limit=5"
std::string queryOf(const Value& variables) {
    std::string query;
    // Records are written as JSON before they are encoded, other values as their text: a limit of
    // 5 alone gives "?limit=5".
    for (const auto& [name, value] : variables.members())
        query += join(query.empty() ? '?' : '&', encodeForUrl(name), '=',
                      encodeForUrl(value.isRecord() ? toJson(value) : value.text()));
    return query;
}

platform::Request requestFor(std::string url, std::string_view method, std::string body) {
    return {.method = std::string(method),
            .url = std::move(url),
            .body = std::move(body),
            .contentType = "application/json",
            .headers = {{"X-Parse-Application-Id", Config::CONFIG().backendApplicationId}},
            .idleSeconds = CALL_TIMEOUT_SEC};
}

/// Only the server itself says "error" in JSON. A gateway or a hotel's login page knows nothing of the
/// request.
Parse::Error errorOf(const platform::Reply& reply, const std::string& url) {
    // A problem is reported without a look at the body. isRefusal stays false, as it does when the
    // body has no "error".
    if (!reply.problem.empty()) return {platform::withoutQueries(reply.problem)};
    const Value body = parseJson(reply.body).value_or(Value());
    if (!body.find("error")) return {join("Status ", reply.status)};
    const std::string excuse{firstUnits(body["error"].textContent(), LONGEST_EXCUSE)};
    // 105 and 111 are logged as errors, other codes as warnings, and 101 not at all, since a
    // missing record can be a normal answer.
    const bool isOurFault = body["code"] == BAD_COLUMN_NAME || body["code"] == WRONG_TYPE;
    if (body["code"] != OBJECT_NOT_FOUND)
        log(isOurFault ? Level::ERROR : Level::WARNING, platform::withoutQuery(url), ": ", excuse);
    return {excuse, true};
}

/// Addresses only: what is sent is the player's.
void tellCall(std::string_view method, const std::string& url) {
    if (LogRules::get().debugParseCalls)
        Log::dev(join(method, ' ', platform::withoutQuery(url), '\n', getStacktrace()));
}

void tellAnswer(const std::string& url, const platform::Reply& reply) {
    if (LogRules::get().debugParseCalls)
        Log::dev(join(platform::withoutQuery(url), ": ",
                      reply.problem.empty() ? join(reply.status) : platform::withoutQueries(reply.problem)));
}

/// What an answer says, or why it says nothing.
struct Reading {
    std::optional<Value> value{};
    std::string problem{};

    static Reading of(std::string_view body) {
        Reading reading;
        reading.value = parseJson(body, JsonForm::PLAIN, &reading.problem);
        return reading;
    }
};

// Carries the address and both callbacks from the request to its reply. It is copied into lambdas
// that outlive the call, so it holds values and no references.
struct Asker {
    std::string url;
    Parse::Success success;
    Parse::Failure error;

    void operator()(const platform::Reply& reply) const {
        tellAnswer(url, reply);
        if (!reply.isOk()) return fail(errorOf(reply, url));
        // A good status with an empty body shows that the connection works, but gives nothing to
        // hand to success: error gets an Error without text, and with isRefusal false.
        if (reply.body.empty()) {
            Internet::noteCall(true);
            return error({});
        }
        // An answer of 19,999 bytes is parsed right here, one of 20,000 in the background, where
        // it can't hold up a frame.
        reply.body.size() < LARGE_ANSWER ? take(Reading::of(reply.body)) : readBesideGame(reply.takeBody());
    }

    void readBesideGame(std::string body) const {
        // The background job fills this and the follow-up reads it, so both share its ownership;
        // the asker is copied because this one may be gone by then.
        const auto reading = std::make_shared<Reading>();
        global<platform::Time>()
            ->inBackground([reading, body = std::move(body)] { *reading = Reading::of(body); },
                           always([asker = *this, reading] { asker.take(*reading); }))
            .detach();
    }

    void take(const Reading& reading) const {
        reading.value ? succeed(*reading.value) : fail({reading.problem});
    }

    void succeed(const Value& value) const {
        Internet::noteCall(true);
        try {
            success(value);
        } catch (const std::exception& thrown) {
            fail({thrown.what()});
            throw;
        }
    }

    // Refusals come here as well as lost calls, so both lengthen the fail streak in Internet.
    void fail(const Parse::Error& problem) const {
        Internet::noteCall(false);
        error(problem);
    }
};

/// A disk that is full keeps nothing back.
void afterSave(const Callback<>& call) {
    // Without an application or its data there is no save to wait for. Otherwise the wait is
    // posted, so that it begins after the current event and can cover what that event still
    // changes.
    const Application* application = global<Application>();
    if (!application || !application->data) return call();
    global<platform::Time>()->post([call] { appData()->sharedObject->whenFlushed(call); });
}

// Posted, so that the caller doesn't get its error before its own call has returned.
void failSoon(const Parse::Failure& error, const char* why) {
    global<platform::Time>()->post([=] { error({why}); });
}

/// All levels of a late player are half a megabyte, which isn't copied on its way.
void send(platform::Request request, Parse::Success success, Parse::Failure error) {
    // Both checks stand before the log and the asker: a call stopped here isn't logged and doesn't
    // count in Internet.
    if (singleton<DeveloperSwitch>()->areCallsDisabled)
        return failSoon(error, "Parse.disableAllCalls turned on");
    if (!Parse::hasServer()) return failSoon(error, "There is no server");
    tellCall(request.method, request.url);
    // The address is copied here, before the request is moved into the lambda below.
    const Asker asker{request.url, std::move(success), std::move(error)};
    afterSave(always([asker, request = std::move(request)] {
        global<platform::Http>()->send(request, always(asker)).detach();
    }));
}

}  // namespace

void Parse::Get(std::string_view className, const Query& query, Success success, Failure error) {
    // Only what the query sets is sent: a limit of 0 or an empty order leaves the parameter out,
    // and the server's own default applies.
    Value variables;
    if (!query.where.isNone()) variables["where"] = query.where;
    if (query.limit > 0) variables["limit"] = query.limit;
    if (!query.include.empty()) variables["include"] = query.include;
    if (!query.order.empty()) variables["order"] = query.order;
    Call(addressOf(classPath(className)), "GET", variables, std::move(success), std::move(error));
}

void Parse::Post(std::string_view className, const Value& record, Success success, Failure error) {
    Call(addressOf(classPath(className)), "POST", record, std::move(success), std::move(error));
}

void Parse::Put(std::string_view className, std::string_view objectId, const Value& fields, Success success,
                Failure error) {
    Call(addressOf(recordPath(className, objectId)), "PUT", fields, std::move(success), std::move(error));
}

void Parse::Write(std::string_view className, std::string json, std::string_view objectId, Success success,
                  Failure error) {
    // An empty id means POST to "classes/X", and an id "a1" means PUT to "classes/X/a1".
    const bool isNew = objectId.empty();
    const std::string path = isNew ? classPath(className) : recordPath(className, objectId);
    send(requestFor(addressOf(path), isNew ? "POST" : "PUT", std::move(json)), std::move(success),
         std::move(error));
}

void Parse::Delete(std::string_view className, std::string_view objectId, Success success, Failure error) {
    Call(addressOf(recordPath(className, objectId)), "DELETE", {}, std::move(success), std::move(error));
}

void Parse::Code(std::string_view functionName, const Value& params, Success success, Failure error) {
    Call(addressOf("functions/" + encodeForUrl(functionName)), "POST", params, std::move(success),
         std::move(error));
}

void Parse::Batch(const Value::List& requests, Success success, Failure error) {
    Call(addressOf("batch"), "POST", Value::record({{"requests", requests}}), std::move(success),
         std::move(error));
}

void Parse::Call(const std::string& url, std::string_view method, const Value& params, Success success,
                 Failure error) {
    // GET takes its parameters in the address and sends no body; for other methods they become the
    // JSON body, which stays empty when there are none.
    const bool isGet = method == "GET";
    send(requestFor(isGet ? url + queryOf(params) : url, method,
                    isGet || params.isNone() ? "" : toJson(params)),
         std::move(success), std::move(error));
}

bool Parse::hasServer() { return global<platform::Http>() && !Config::CONFIG().backendUrl.empty(); }

void Parse::disableAllDevCalls(bool isDisabled) {
    singleton<DeveloperSwitch>()->areCallsDisabled = isDisabled;
}

Value Parse::pointer(std::string_view className, std::string_view objectId) {
    return Value::record({{"__type", "Pointer"}, {"objectId", objectId}, {"className", className}});
}

// The server adds the amount to what it holds, so two devices that count at once don't overwrite
// each other.
Value Parse::increment(double amount) { return Value::record({{"__op", "Increment"}, {"amount", amount}}); }

// Clears one field when given as its value; the record itself stays.
Value Parse::removal() { return Value::record({{"__op", "Delete"}}); }

Value Parse::date(std::string_view iso) { return Value::record({{"__type", "Date"}, {"iso", iso}}); }

Value Parse::batchWrite(std::string_view className, const Value& fields, std::string_view objectId) {
    const bool isNew = objectId.empty();
    const std::string path = isNew ? classPath(className) : recordPath(className, objectId);
    // The path inside a batch begins with PARSE_PATH instead of the server's address, for the
    // batch call itself has already reached the server.
    return Value::record({{"method", isNew ? "POST" : "PUT"},
                          {"path", join(GamePlayConfig::PARSE_PATH, path)},
                          {"body", fields}});
}

Value Parse::batchDelete(std::string_view className, std::string_view objectId) {
    return Value::record(
        {{"method", "DELETE"}, {"path", join(GamePlayConfig::PARSE_PATH, recordPath(className, objectId))}});
}

}  // namespace game

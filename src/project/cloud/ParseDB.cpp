/*
 * Builds records of errors, crashes and warnings and posts each kind to its own class on the
 * server. They all begin with the same fields, and each kind adds its own. For errors and crashes
 * a fuller copy is held for the failure callback, so that the caller can store it and pass its
 * texts to saveErrorData() again later.
 */
#include "project/cloud/ParseDB.h"

#include "core/Log.h"
#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/cloud/Parse.h"
#include "project/config/Config.h"
#include "project/error/ErrorDescription.h"

namespace game {

namespace {

constexpr int ANDROID = 2;

// An empty text leaves the field out of the record altogether.
void setUnlessEmpty(Value& record, std::string_view field, const std::string& text) {
    if (!text.empty()) record[field] = text;
}

/// What all records of errors have.
Value commonRecord(const std::string& name) {
    Value record = Value::record({{"version", Config::CONFIG().version}, {"platform", ANDROID}});
    setUnlessEmpty(record, "name", name);
    const std::string& player = Application::instance()->data->playerId();
    // The player is sent as a pointer to a "Player" object, and left out as long as there is no
    // id.
    if (!player.empty())
        record["playerId"] =
            Value::record({{"__type", "Pointer"}, {"objectId", player}, {"className", "Player"}});
    return record;
}

void addError(Value& record, const ParseDB::ErrorData& error) {
    record["message"] = error.message;
    if (error.id != platform::ErrorInfo::NO_ID) record["errorId"] = error.id;
    setUnlessEmpty(record, "stacktrace", error.stacktrace);
    // A description given by the caller wins, so a record sent again keeps the one it was first
    // stored with.
    setUnlessEmpty(record, "description",
                   error.description.empty() ? ErrorDescription::getErrorDescription() : error.description);
}

}  // namespace

void ParseDB::saveErrorData(const ErrorData& error, Callback<> onSuccess, Callback<Value> onFail) {
    // `kept` is what an ordinary error sends and what `onFail` gets in either case; `record` is
    // what a crash sends.
    Value record = commonRecord(error.name), kept = record;
    addError(kept, error);
    const bool isCrash = error.message == NATIVE_CRASH;
    if (isCrash) {
        // The crash that is posted has no message, but `kept` still has NATIVE_CRASH there, so a
        // second try is recognised as a crash too.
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

}  // namespace game

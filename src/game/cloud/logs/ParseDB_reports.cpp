/*
 * Writes errors, warnings, consents and account deletion requests straight to the server, without
 * the queue of the ordinary logs. Each method completes its record with the player, device or
 * version and posts it. Where a record must survive a failure, it is handed to the caller's onFail
 * or, for a fresh consent, put into the saved state.
 */
#include "core/Log.h"
#include "game/app/AppData.h"
#include "game/cloud/logs/ErrorDescription.h"
#include "game/cloud/logs/LogColumn.h"
#include "game/cloud/server/ParseDB.h"
#include "platform/Device.h"
#include "platform/Http.h"

namespace game {

namespace {

/// The query of an address may hold a token.
void setUnlessEmpty(Value& record, std::string_view field, std::string_view text) {
    if (!text.empty()) record[field] = platform::withoutQueries(text);
}

// An error without an id or a stacktrace gets no such field. If it brings no description, the
// general one from ErrorDescription stands in, and that too is left out when empty.
void addError(Value& record, const ParseDB::ErrorData& error) {
    record["message"] = platform::withoutQueries(error.message);
    if (error.id != platform::ErrorInfo::NO_ID) record["errorId"] = error.id;
    setUnlessEmpty(record, "stacktrace", error.stacktrace);
    setUnlessEmpty(record, "description",
                   error.description.empty() ? ErrorDescription::getErrorDescription() : error.description);
}

bool pointsToSomebody(const Value& pointer) { return !pointer["objectId"].textContent().empty(); }

}  // namespace

// Two records grow from the same start. For an ordinary error the full one, kept, is posted. A
// native crash goes to a class of its own with just report and reason besides the common columns,
// while kept has these and the message, stacktrace and description as well. onFail gets kept in
// both cases, so a waiting record still tells which error it was.
void ParseDB::saveErrorData(const ErrorData& error, Callback<> onSuccess, Callback<Value> onFail) {
    Value record = withColumns({}, {LogColumn::VERSION, LogColumn::PLATFORM, LogColumn::PLAYER});
    setUnlessEmpty(record, "name", error.name);
    Value kept = record;
    addError(kept, error);
    const bool isCrash = error.message == NATIVE_CRASH;
    if (isCrash) {
        record["report"] = kept["report"] = platform::withoutQueries(error.stacktrace);
        record["reason"] = kept["reason"] = platform::withoutQueries(error.description);
    }
    Parse::Post(isCrash ? "NativeCrashes" : "Errors", isCrash ? record : kept,
                always([onSuccess] { onSuccess(); }), always([onFail, kept] { onFail(kept); }));
}

void ParseDB::saveWarning(std::string_view message, std::string_view method, Callback<> onSuccess,
                          Callback<Value> onFail) {
    using enum LogColumn;
    const std::string text = platform::withoutQueries(message);
    log(Level::WARNING, text, " (", method, ")");
    const std::string& runtime = global<platform::Device>()->facts().osText;
    // The same record goes to onFail, with the columns as they were when the warning arose.
    const Value record =
        withColumns(Value::record({{"message", text}, {"method", method}, {"runtime", runtime}}),
                    {VERSION, PLATFORM, PLAYER, DEVICE, SOCIAL_ID});
    Parse::Post("AppWarning", record, always([onSuccess] { onSuccess(); }),
                always([onFail, record] { onFail(record); }));
}

// The device is filled in anew on every call, the player only if the record names none. So a
// consent that already belongs to a player stays his, even if somebody else plays when it is sent.
void ParseDB::createConsentRecord(Value consentData, Parse::Success success, Parse::Failure error,
                                  Consent origin) {
    consentData["deviceId"] = Parse::pointer("Device", appData()->deviceId);
    if (!pointsToSomebody(consentData["playerId"]))
        consentData["playerId"] = Parse::pointer("Player", appData()->playerId());
    // Copies consentData, so it has to come after both pointers are set. Only a FRESH consent is
    // added to the offline list; one of another origin would otherwise be stored a second time
    // when it fails. The caller hears of the problem in either case.
    const auto keep = [=](const Parse::Error& problem) {
        if (origin == Consent::FRESH) {
            appData()->consentDataRecordedOffline.push_back(consentData);
            appData()->write();
        }
        error(problem);
    };
    // While the server has given no id to the device or the player, nothing is posted, and the
    // consent takes the same way as after a failed post.
    if (pointsToSomebody(consentData["deviceId"]) && pointsToSomebody(consentData["playerId"]))
        Parse::Post("Consent", consentData, std::move(success), always(keep));
    else
        keep({"The server doesn't know the player yet"});
}

void ParseDB::updateConsentRecord(std::string_view recordId, const Value& data, Parse::Success success,
                                  Parse::Failure error) {
    Parse::Put("Consent", recordId, data, std::move(success), std::move(error));
}

// The reply brings the objectId that updateAccountDeletionRequest needs later;
// AccountDeletionManager keeps it in the save.
void ParseDB::saveAccountDeletionRequest(Value data, Parse::Success success, Parse::Failure error) {
    data["deviceId"] = Parse::pointer("Device", appData()->deviceId);
    data["playerId"] = Parse::pointer("Player", appData()->playerId());
    Parse::Post("AccountDeletion", withColumns(std::move(data), {LogColumn::VERSION}), std::move(success),
                std::move(error));
}

void ParseDB::updateAccountDeletionRequest(const Value& data, std::string_view objectId,
                                           Parse::Success success, Parse::Failure error) {
    Parse::Put("AccountDeletion", objectId, data, std::move(success), std::move(error));
}

}  // namespace game

/*
 * Takes over the uncaught exceptions of the current context and reports each different one once.
 * An error is described and logged at once, waits until the server connection exists, and then
 * goes to Crashlytics, to the server and to the listeners of newError. Reports that don't get
 * through are kept in the saved data, from where CloudLog hands them back.
 */
#include "game/cloud/logs/ErrorHandler.h"

#include "core/Stack.h"
#include "engine/Display.h"
#include "game/analytics/FireBaseLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/logs/ErrorDescription.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr double UNTIL_NEXT_REPORT = 1;  // seconds
constexpr double OLDEST_CRASH = 7 * TimeUtils::DAY;

std::string nameOf(const std::exception& error) {
    return std::string(split(readableName(typeid(error).name()), "::").back());
}

ParseDB::ErrorData describe(const std::exception& error) {
    return {.message = error.what(),
            .description = ErrorDescription::getErrorDescription(),
            .name = nameOf(error),
            .stacktrace = stackOf(error)};
}

bool isSame(const ParseDB::ErrorData& one, const ParseDB::ErrorData& other) {
    // The description is left out, as it changes with screen and progress: the same error on two
    // screens counts as one.
    return one.id == other.id && one.name == other.name && one.message == other.message &&
           one.stacktrace == other.stacktrace;
}

ParseDB::ErrorData fromRecord(const Value& record) {
    ParseDB::ErrorData error{.message = record["message"].text(),
                             .description = record["description"].text(),
                             .name = record["name"].text(),
                             .stacktrace = record["stacktrace"].text()};
    // Records without an id leave the default, so that they still compare equal to a fresh error
    // that has none.
    if (record.find("errorId")) error.id = record["errorId"].integer();
    return error;
}

}  // namespace

void ErrorHandler::build() {
    // The context may outlive the handler, so it holds only a weak reference.
    Context::current().report = [self = Weak<ErrorHandler>(this)](const std::exception& error) {
        if (self) self->onUncaught(error);
    };
}

void ErrorHandler::onUncaught(const std::exception& error) {
    // Described now, not when it is sent, as the game may have moved on by then.
    const ParseDB::ErrorData data = describe(error);
    Log::traceError(data.name, ": ", data.message, "\n", data.stacktrace);
    handleWhenPossible(data);
}

void ErrorHandler::handleWhenPossible(const ParseDB::ErrorData& error) {
    const auto* application = global<Application>();
    // Until the server connection is there, this tries again each second. Without a display it
    // gives up, and the error stays in the log only.
    if (application && application->parseDB)
        handle(error);
    else if (global<Display>())
        after(UNTIL_NEXT_REPORT, [=, this] { handleWhenPossible(error); });
}

void ErrorHandler::handle(const ParseDB::ErrorData& error) {
    // Stands before the check for repeats, so that touches are reset after a known error too.
    global<Display>()->touches().reset();
    if (isReported(error)) return;
    FireBaseLogger::logCrashlyticsError(
        {.message = error.message, .name = error.name, .id = error.id, .stack = error.stacktrace});
    send(error);
    _reported.push_back(error);
    newError.dispatch(error);
}

bool ErrorHandler::isReported(const ParseDB::ErrorData& error) const {
    const auto isThis = [&](const ParseDB::ErrorData& other) { return isSame(error, other); };
    // Looks through this run's errors and through the saved ones, which may come from earlier
    // runs.
    return std::ranges::any_of(_reported, isThis) ||
           std::ranges::any_of(appData()->localErrorsVector,
                               [&](const Value& record) { return isThis(fromRecord(record)); });
}

void ErrorHandler::send(const ParseDB::ErrorData& error) {
    app()->parseDB->saveErrorData(error, {}, always(keepForLater));
}

// Goes round handle(), where a report from this run would be stopped as a repeat.
void ErrorHandler::sendAgain(const Value& record) { send(fromRecord(record)); }

void ErrorHandler::keepForLater(const Value& record) {
    AppData* data = appData();
    auto& waiting = data->localErrorsVector;
    waiting.push_back(record);
    // The oldest go first: one report over the limit drops one from the front.
    if (waiting.size() > OFFLINE_ERRORS_MAX)
        waiting.erase(waiting.begin(), waiting.end() - OFFLINE_ERRORS_MAX);
    data->write();
}

void ErrorHandler::tryToShowPendingNativeCrash() {
    auto* crashes = global<platform::Crashes>();
    const auto last = crashes ? crashes->takePending() : std::nullopt;
    // Times are in milliseconds. A crash from six days ago is sent, one from eight days ago is
    // dropped, though it has been taken.
    if (last && last->time > TimeUtils::now().milliseconds - OLDEST_CRASH)
        send({.message = ParseDB::NATIVE_CRASH,
              .description = last->reason,
              .name = last->name,
              .stacktrace = last->report});
}

}  // namespace game

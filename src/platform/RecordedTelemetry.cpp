/*
 * Turns what the game reports into records and hands them to `keep`, which a subclass provides.
 * Analytics records pass while `isThere` is set; attribution records also need an earlier
 * `startAttribution` and are dropped before it.
 */
#include "platform/RecordedTelemetry.h"

#include "core/Json.h"
#include "platform/Http.h"

namespace platform {

void RecordedTelemetry::toAnalytics(Value record) {
    if (isThere) keep(std::move(record));
}

void RecordedTelemetry::toAttribution(Value record) {
    if (isThere && _isAttributionStarted) keep(std::move(record));
}

void RecordedTelemetry::event(std::string_view name, const Value& parameters) {
    Value record = Value::record({{"analytics", name}});
    if (!parameters.isNone()) record["parameters"] = parameters;
    toAnalytics(std::move(record));
}

void RecordedTelemetry::setUser(std::string_view id) { toAnalytics(Value::record({{"analyticsUser", id}})); }

void RecordedTelemetry::setProperty(std::string_view name, std::string_view value) {
    toAnalytics(Value::record({{"analyticsProperty", name}, {"value", value}}));
}

/// The keys are secrets, and no service is here that would want them.
void RecordedTelemetry::startAttribution(const Keys&) {
    _isAttributionStarted = true;
    if (answerType.empty()) return;
    // The fields are read when the posted call runs, so a change made shortly after the start
    // still shows in the answer.
    const auto answer = [this] { attributionAnswered.dispatch({answerType, answerData}); };
    _time->post(Callback<>(core::on(this, answer)));
}

void RecordedTelemetry::attribute(std::string_view name, std::string_view json) {
    Value record = Value::record({{"attribution", name}});
    // Text that isn't JSON is kept as it came: {"level":3} becomes a record, while level 3 stays a
    // string.
    if (!json.empty()) record["parameters"] = core::parseJson(json).value_or(json);
    toAttribution(std::move(record));
}

void RecordedTelemetry::setCustomer(std::string_view id) {
    toAttribution(Value::record({{"attributionCustomer", id}}));
}

void RecordedTelemetry::openedWith(std::string_view url) {
    toAttribution(Value::record({{"attributionLink", withoutQuery(url)}}));
}

}  // namespace platform

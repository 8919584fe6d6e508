/*
 * Turns a JSON file of the install folder into the values that the game looks up by key. fetch()
 * has the bytes read later and hands them to take(), whose answer goes to the caller.
 */
#include "platform/desktop/DesktopRemoteValues.h"

#include "core/Json.h"
#include "core/Log.h"
#include "platform/fake/Calendar.h"

namespace platform {

namespace {

constexpr const char* FILE_NAME = "remote-values.json";

}  // namespace

Job DesktopRemoteValues::fetch(Callback<bool> done) {
    const auto arrived = [this, done = std::move(done)](const std::optional<Bytes>& bytes) {
        done(take(bytes));
    };
    return _files->readLater(Root::INSTALL, FILE_NAME, core::on(this, arrived));
}

Value DesktopRemoteValues::readAll(const Files& files) {
    return core::parseJson(files.read(Root::INSTALL, FILE_NAME).value_or("")).value_or(Value::record());
}

// Whatever fails here leaves the values of the last good fetch in place, because _values changes
// only after the parse has succeeded.
bool DesktopRemoteValues::take(const std::optional<Bytes>& bytes) {
    if (!bytes) return false;
    std::string problem;
    auto values = core::parseJson(*bytes, core::JsonForm::PLAIN, &problem);
    if (!values) {
        core::log(core::Level::WARNING, FILE_NAME, ": ", problem);
        return false;
    }
    _values = std::move(*values);
    Calendar(std::as_const(_values)["calendar"]).addTo(_values, "service", _time->now());
    return true;
}

// The value goes back into JSON, so a text comes with its quotes.
std::optional<std::string> DesktopRemoteValues::fetchedText(std::string_view key) const {
    const Value* value = std::as_const(_values).find(key);
    return value ? std::optional(core::toJson(*value)) : std::nullopt;
}

}  // namespace platform

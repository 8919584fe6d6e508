#include "game/app/remote/FirebaseRemoteConfigGetter.h"

#include "core/Json.h"
#include "game/kit/tools/Log.h"

namespace game {

namespace {

std::optional<Value> parse(const char* key, const std::string& text) {
    std::string problem;
    auto value = parseJson(text, JsonForm::PLAIN, &problem);
    if (!value) Log::traceOrange("The configuration service's ", key, " is no JSON: ", problem);
    return value;
}

}  // namespace

void FirebaseRemoteConfigGetter::fetchData() {
    _fetch =
        global<platform::RemoteValues>()->fetch(on(this, [this](bool isFetched) { onFetched(isFetched); }));
}

void FirebaseRemoteConfigGetter::onFetched(bool isFetched) {
    if (!isFetched) return fetchErrorEvent.dispatch();
    if (!readKeys()) fetchErrorEvent.dispatch();
    fetchSuccessEvent.dispatch();
}

bool FirebaseRemoteConfigGetter::readKeys() {
    const Value before = std::exchange(_data, Value::record());
    bool areAllRead = true;
    for (const char* key : _keys) {
        const auto text = global<platform::RemoteValues>()->text(key);
        if (!text) continue;
        auto value = parse(key, *text);
        areAllRead &= value.has_value();
        if (value)
            _data[key] = std::move(*value);
        else if (const Value* lastGood = before.find(key))
            _data[key] = *lastGood;
    }
    return areAllRead;
}

}  // namespace game

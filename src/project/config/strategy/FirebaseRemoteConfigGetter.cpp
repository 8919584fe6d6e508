/*
 * Fetches the remote values and parses the JSON text under each known key into one record. The
 * outcome is told by one of two events: success, with the new record in `_data`, or an error, with
 * `_data` left as it was.
 */
#include "project/config/strategy/FirebaseRemoteConfigGetter.h"

#include "core/Json.h"
#include "project/util/Log.h"

namespace game {

namespace {

constexpr const char* KEYS[] = {
    "season_pass_config",
    "season_pass_segments",
    "assetsBundles",
    "story_sale_image_config",
    "story_sale_no_image_config",
    "fortune_wheel_config",
    "fortune_wheel_config_payer",
    "build_event_config",
    "card_event_config",
    "welcome_back_config",
    "collection_feature_config_list",
    "collection_reward_config",
    "endless_offer_config",
};

/// All or nothing: half a configuration must not take the place of a whole one.
std::optional<Value> readAll(const platform::RemoteValues& service) {
    Value all = Value::record();
    for (const char* key : KEYS) {
        const auto text = service.text(key);
        // A key that the service doesn't have is left out and spoils nothing; a text that is no
        // JSON discards the whole result.
        if (!text) continue;
        std::string problem;
        auto value = parseJson(*text, JsonForm::PLAIN, &problem);
        if (!value) {
            Log::traceOrange("The configuration service's ", key, " is no JSON: ", problem);
            return {};
        }
        all[key] = std::move(*value);
    }
    return all;
}

}  // namespace

void FirebaseRemoteConfigGetter::fetchData() {
    _fetch =
        global<platform::RemoteValues>()->fetch(on(this, [this](bool isFetched) { onFetched(isFetched); }));
}

void FirebaseRemoteConfigGetter::onFetched(bool isFetched) {
    auto all = isFetched ? readAll(*global<platform::RemoteValues>()) : std::nullopt;
    // A failed fetch and an unreadable text end the same way for listeners.
    if (!all) return fetchErrorEvent.dispatch();
    // Stored before the event goes out, so that listeners already find the new values.
    _data = std::move(*all);
    fetchSuccessEvent.dispatch();
}

}  // namespace game

#include "game/app/Settings.h"

#include "core/Context.h"
#include "core/Json.h"
#include "core/Log.h"
#include "game/app/Config.h"
#include "platform/Files.h"

namespace game {

using namespace core;

namespace {

constexpr const char* FILE_NAME = "settings.json";

void set(BuildConfig& config, std::string_view name, const Value& value) {
    bool isKnown = false;
    fields::forEach(BuildConfig::settings, config, [&](std::string_view field, std::string& setting) {
        if (field != name) return;
        setting = value.text();
        isKnown = true;
    });
    if (!isKnown) log(Level::WARNING, FILE_NAME, ": there is no setting \"", name, "\"");
}

}  // namespace

void readSettings(BuildConfig& config) {
    const auto text = global<platform::Files>()->read(platform::Root::INSTALL, FILE_NAME);
    if (!text) return;
    std::string problem;
    const auto settings = parseJson(*text, JsonForm::EXACT, &problem);
    if (!settings) return log(Level::WARNING, FILE_NAME, ": ", problem);
    for (const auto& [name, value] : settings->members()) set(config, name, value);
}

}  // namespace game

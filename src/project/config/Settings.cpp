/*
 * Fills the text fields of a BuildConfig from lines of settings, matching them by field name.
 */
#include "project/config/Settings.h"

#include "core/Log.h"
#include "core/Text.h"
#include "project/config/Config.h"

namespace game {

using namespace core;

namespace {

void set(BuildConfig& config, std::string_view name, std::string_view value) {
    bool isKnown = false;
    // When a name comes twice, the later line overwrites the earlier one.
    fields::forEach(BuildConfig::settings, config, [&](std::string_view field, std::string& setting) {
        if (field != name) return;
        setting = value;
        isKnown = true;
    });
    if (!isKnown) log(Level::WARNING, "There is no setting \"", name, "\"");
}

}  // namespace

void readSettings(std::string_view text, BuildConfig& config) {
    for (std::string_view line : split(text, "\n")) {
        line = trim(line);
        // The first "=" divides the line, so "a = b=c" sets "a" to "b=c". Lines without one, blank
        // ones included, are skipped.
        const size_t middle = line.find('=');
        if (line.starts_with('#') || middle == line.npos) continue;
        set(config, trim(line.substr(0, middle)), trim(line.substr(middle + 1)));
    }
}

}  // namespace game

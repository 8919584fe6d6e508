/*
 * Reads a developer's file as lines and writes a text back, logging how it went. Without
 * WINTERGLOW_DEVELOPER the same functions do nothing, so callers need no condition of their own.
 */
#include "game/cheats/tools/DeveloperTables.h"

#include "core/Context.h"
#include "core/Log.h"
#include "core/Text.h"
#include "platform/DeveloperFiles.h"

namespace game {

using namespace core;

#ifdef WINTERGLOW_DEVELOPER
std::vector<std::string> readTable(const std::string& name) {
    const auto text = platform::readDeveloperFile(*global<platform::Files>(), name);
    if (!text) {
        log(Level::WARNING, "There is no table ", name);
        return {};
    }
    // Only a line feed parts the lines. Blank ones and stray spaces stay for the caller to deal
    // with.
    const auto lines = split(*text, "\n");
    return {lines.begin(), lines.end()};
}

void saveTable(const std::string& name, const std::string& text) {
    // A failure is only logged; the caller doesn't learn of it.
    const bool isSaved = platform::writeDeveloperFile(*global<platform::Files>(), name, text);
    log(isSaved ? Level::INFO : Level::WARNING, isSaved ? "Saved " : "Can't write ", name);
}
#else
std::vector<std::string> readTable(const std::string&) { return {}; }
void saveTable(const std::string&, const std::string&) {}
#endif

}  // namespace game

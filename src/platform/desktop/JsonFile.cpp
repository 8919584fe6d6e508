/*
 * Reads a whole file and parses it, and turns both a file that can't be opened and text that
 * doesn't parse into an ArgumentError that begins with the file's name.
 */
#include "platform/desktop/JsonFile.h"

#include <fstream>
#include <sstream>

#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"

namespace platform {

core::Value readJsonFile(const std::string& name) {
    const std::ifstream file(name);
    if (!file) throw core::ArgumentError(core::join(name, " can't be read"));
    std::stringstream text;
    text << file.rdbuf();
    std::string problem;
    auto value = core::parseJson(text.str(), core::JsonForm::EXACT, &problem);
    if (!value) throw core::ArgumentError(core::join(name, ": ", problem));
    return std::move(*value);
}

}  // namespace platform

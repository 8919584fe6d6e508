/*
 * Passes each line to the writer that is set, or else to the standard error output, which gets no
 * details.
 */
#include "core/Log.h"

#include <cstdio>

namespace core {

namespace {

std::function<void(Level, const std::string&)>& writer() {
    static std::function<void(Level, const std::string&)> current;
    return current;
}

// Indexed by Level, so the order must be that of the enum.
const char* const PREFIXES[] = {"", "", "warning: ", "error: "};

}  // namespace

void writeLog(Level level, const std::string& line) {
    if (writer())
        writer()(level, line);
    else if (level != Level::DETAIL)
        std::fprintf(stderr, "%s%s\n", PREFIXES[static_cast<int>(level)], line.c_str());
}

void setLogWriter(std::function<void(Level, const std::string&)> newWriter) {
    writer() = std::move(newWriter);
}

}  // namespace core

#pragma once
#include <functional>

#include "core/Text.h"

/// What a developer should hear of while the game goes on. The shipped build says nothing.
namespace core {

/// Details are too many to be read along: only a writer gets them.
enum class Level { DETAIL, INFO, WARNING, ERROR };

void writeLog(Level level, const std::string& line);

/// Where lines go instead of the standard error output: a test, the game's log window. An empty one restores
/// it.
void setLogWriter(std::function<void(Level, const std::string&)> writer);

template <typename... Parts>
void log(Level level, const Parts&... parts) {
#ifdef WINTERGLOW_DEVELOPER
    writeLog(level, join(parts...));
#else
    ((void)level, ..., (void)parts);
#endif
}

}  // namespace core

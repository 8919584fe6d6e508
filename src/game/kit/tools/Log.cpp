#include "game/kit/tools/Log.h"

#include "core/Context.h"

namespace game {

namespace {

constexpr std::string_view DEFAULT_DEV_LOG_TEXT = "● • DEV LOGS • ●";

struct DeveloperLog {
    std::string text{DEFAULT_DEV_LOG_TEXT};
};

}  // namespace

std::string& Log::traceMessages() { return core::singleton<DeveloperLog>()->text; }
void Log::clearDevLogs() { traceMessages() = DEFAULT_DEV_LOG_TEXT; }

void Log::clearDevLogsFirstLine() {
    const size_t end = traceMessages().find('\n');
    if (end != std::string::npos) traceMessages().erase(0, end + 1);
}

void Log::dev(std::string_view message) { core::log(core::Level::INFO, message); }
void Log::build(std::string_view message) { core::log(core::Level::INFO, message); }
void Log::timePassed(std::string_view message) { core::log(core::Level::INFO, message); }

void Log::showDevDialog(std::string_view message) {
    if (!message.empty()) dev(core::join("• ", message));
}

}  // namespace game

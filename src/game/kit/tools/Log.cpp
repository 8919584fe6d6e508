/*
 * Passes messages on to the core's log and, once a window has been set, also gathers them in one
 * shared text. New lines join at the end and old ones leave at the front, the heading first.
 */
#include "game/kit/tools/Log.h"

#include "core/Context.h"

namespace game {

namespace {

constexpr std::string_view DEFAULT_DEV_LOG_TEXT = "● • DEV LOGS • ●";

struct DeveloperLog {
    std::string text{DEFAULT_DEV_LOG_TEXT};
    std::function<void()> showWindow;
};

constexpr size_t LONGEST_DEV_LOG = 20'000;  // letters

}  // namespace

std::string& Log::traceMessages() { return core::singleton<DeveloperLog>()->text; }
void Log::clearDevLogs() { traceMessages() = DEFAULT_DEV_LOG_TEXT; }

void Log::clearDevLogsFirstLine() {
    const size_t end = traceMessages().find('\n');
    if (end != std::string::npos) traceMessages().erase(0, end + 1);
}

void Log::dev(std::string_view message) {
    core::log(core::Level::INFO, message);
    // Without a window nothing is gathered, so the text can't grow where nobody reads it.
    if (!core::singleton<DeveloperLog>()->showWindow) return;
    traceMessages() += core::join("\n", message);
    // The size counts bytes. A last line without a break stays, however long: without the second
    // test the loop would never end.
    while (traceMessages().size() > LONGEST_DEV_LOG && traceMessages().find('\n') != std::string::npos)
        clearDevLogsFirstLine();
}
void Log::build(std::string_view message) { core::log(core::Level::INFO, message); }
void Log::timePassed(std::string_view message) { core::log(core::Level::INFO, message); }

void Log::showDevDialog(std::string_view message) {
    if (!message.empty()) dev(core::join("• ", message));
    if (const auto& show = core::singleton<DeveloperLog>()->showWindow) show();
}

void Log::setWindow(std::function<void()> show) {
    core::singleton<DeveloperLog>()->showWindow = std::move(show);
}

}  // namespace game

/*
 * Fills the developer window with one of two contents: the log gathered so far, or the report of a
 * single error. Both tell who made the build and when. The window holds only a copy of the log, so
 * the buttons that shorten or clear it change the shown text and the stored log side by side.
 */
#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/cheats/windows/DeveloperWindow.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/Files.h"

namespace game {

namespace {

constexpr uint32_t TEAL = 0x07A0BC, MAUVE = 0x8D4F6C;

/// Where this build was made; nothing unless its maker has left his name.
std::string hostName() {
    return global<platform::Files>()->read(platform::Root::INSTALL, "assets/hostname.txt").value_or("");
}

// Where the platform knows no build date, which shows as 0 or less, the present moment stands in
// for it.
std::string buildDateText() {
    const double built = global<platform::Files>()->buildDate();
    return toDateText(built > 0 ? Date{built} : TimeUtils::now());
}

}  // namespace

Ref<DeveloperWindow> makeDevLogsWindow() {
    // The line break goes together with its line: "a\nb" becomes "b". Without any break the shown
    // text stays as it is.
    const auto dropFirstLine = [](TextField& text) {
        const size_t end = text.text().find('\n');
        if (end != std::string::npos) text.setText(text.text().substr(end + 1));
        Log::clearDevLogsFirstLine();
    };
    const auto clear = [](TextField& text) {
        text.setText("");
        Log::clearDevLogs();
    };
    const std::string host = hostName();
    return make<DeveloperWindow>(
        DeveloperWindow::Look{.shade = 0x000077,
                              .panel = 0x15253F,
                              .letters = 0x5588FF,
                              .title = join("build by ", host.empty() ? "Anonim" : host),
                              .subtitle = join("build date: ", buildDateText()),
                              .text = Log::traceMessages()},
        std::vector<DeveloperWindow::Button>{
            {"OK", TEAL}, {"scroll", MAUVE, dropFirstLine}, {"clear", MAUVE, clear}});
}

Ref<DeveloperWindow> makeBugWindow(const ParseDB::ErrorData& error) {
    const std::string& player = appData()->playerId();
    // An error without an id is told as "undefined", not by the number that marks its absence.
    const bool hasId = error.id != platform::ErrorInfo::NO_ID;
    std::string text = join("version: ", Config::CONFIG().version);
    // The version stands first without a bullet, and each entry here begins a new line with one.
    // Within an entry a stack frame such as "at foo" becomes "•at_foo".
    for (const std::string& entry :
         {join("built by: ", hostName()), join("build date: ", buildDateText()),
          join("playerId: ", player.empty() ? "none" : player),
          join("errorId: ", hasId ? join(error.id) : "undefined"), join("name: ", error.name),
          join("message: ", error.message), join("description: ", error.description),
          join("stacktrace: ", error.stacktrace)})
        text += "\n• " + replaceAll(entry, "at ", "•at_");  // so the frames of the stack stand out
    // Its one button has no act and so closes the window; the log's buttons would make no sense
    // here, as this text is stored nowhere else by this function.
    return make<DeveloperWindow>(DeveloperWindow::Look{.shade = 0x770000,
                                                       .panel = 0x330011,
                                                       .letters = 0xFF4444,
                                                       .title = "You've got Exception",
                                                       .subtitle = "Log was sent to us. We're fixing it...",
                                                       .text = text},
                                 std::vector<DeveloperWindow::Button>{{"OK", TEAL}});
}

}  // namespace game

#include "platform/desktop/DesktopCrashes.h"

#include <climits>
#include <csignal>
#include <cstring>
#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

#include "core/Error.h"
#include "core/Log.h"
#include "core/Stack.h"
#include "platform/Http.h"

namespace platform {

namespace {

constexpr const char* CRASH_FILE = "crash.txt";

struct Crash {
    int signal;
    const char *name, *reason;
};
constexpr Crash CRASHES[] = {
    {SIGSEGV, "SIGSEGV", "Memory was used that isn't there"},
    {SIGBUS, "SIGBUS", "Memory was used that can't be reached"},
    {SIGFPE, "SIGFPE", "A whole number was divided by zero"},
    {SIGILL, "SIGILL", "The program ran into what is no code"},
    {SIGABRT, "SIGABRT", "The program gave itself up"},
};

/// Whoever handles a crash may neither ask for memory nor build a path.
char reportPlace[PATH_MAX];
/// For a stack that has run full.
alignas(std::max_align_t) char spareStack[64 * 1024];

void writeAll(int file, const char* text) {
    size_t left = std::strlen(text);
    while (left > 0) {
        const ssize_t part = ::write(file, text, left);
        if (part <= 0) return;
        text += part;
        left -= static_cast<size_t>(part);
    }
}

/// Only calls that are safe when anything may be broken. Without a stack it tells the calls that led here.
void writeReport(const char* name, const char* reason, const char* stack = "") {
    const int file = ::open(reportPlace, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return;
    for (const char* line : {name, reason}) {
        writeAll(file, line);
        writeAll(file, "\n");
    }
    writeAll(file, stack);
    void* calls[core::MOST_CALLS];
    if (!*stack) ::backtrace_symbols_fd(calls, ::backtrace(calls, core::MOST_CALLS), file);
    ::close(file);
}

void onSignal(int signal) {
    for (const Crash& crash : CRASHES)
        if (crash.signal == signal) writeReport(crash.name, crash.reason);
    ::raise(signal);  // now it ends the program, as it would have without us
}

[[noreturn]] void onTerminate() {
    std::string name = "terminate", reason = "Something was thrown that is no error", stack;
    try {
        if (std::current_exception()) throw;
    } catch (const std::exception& error) {
        name = core::readableName(typeid(error).name());
        reason = withoutQueries(error.what());
        stack = core::stackOf(error);  // the calls that threw it may have been left by now
    } catch (...) {                    // here nobody is left to catch it
    }
    std::ranges::replace(reason, '\n', ' ');
    writeReport(name.c_str(), reason.c_str(), stack.c_str());
    std::signal(SIGABRT, SIG_DFL);
    std::abort();
}

/// Of "/home/me/game(_ZN4core5Error5stackEv+0x1f) [0x…]" the function's name. Without one, the place in the
/// program, "game+0x1be278", tells other tools which it was.
std::string readableCall(std::string_view line) {
    const size_t start = line.rfind('('), end = line.rfind(')');  // a folder may have some
    if (start == line.npos || end == line.npos) return "?";
    const std::string_view program = line.substr(0, start), call = line.substr(start + 1, end - start - 1);
    const std::string name(call.substr(0, call.find('+')));
    if (!name.empty()) return core::readableName(name.c_str());
    return core::join(program.substr(program.rfind('/') + 1), call);
}

}  // namespace

bool DesktopCrashes::start() {
    const std::string place = core::join(_files->storageFolder(), "/", CRASH_FILE);
    if (place.size() >= sizeof reportPlace) return false;
    std::strcpy(reportPlace, place.c_str());
    void* call = nullptr;
    ::backtrace(&call, 1);  // the first time it loads a library, for which a crash is too late

    const stack_t spare{spareStack, 0, sizeof spareStack};
    ::sigaltstack(&spare, nullptr);
    struct sigaction action {};
    action.sa_handler = onSignal;
    action.sa_flags = SA_ONSTACK | SA_RESETHAND;
    for (const Crash& crash : CRASHES) ::sigaction(crash.signal, &action, nullptr);
    std::set_terminate(onTerminate);
    return true;
}

void DesktopCrashes::record(const ErrorInfo& error) {
    core::log(core::Level::INFO, "Recorded: ", error.name, ": ", withoutQueries(error.message));
}

std::optional<Crashes::Last> DesktopCrashes::takePending() {
    const auto stat = _files->stat(Root::STORAGE, CRASH_FILE);
    const auto report = _files->read(Root::STORAGE, CRASH_FILE);
    if (!stat || !report) return {};
    _files->remove(CRASH_FILE);
    const auto lines = core::split(*report, "\n");
    Last last{.time = stat->modified, .name = std::string(lines[0]), .reason{}, .report{}};
    if (lines.size() > 1) last.reason = lines[1];
    for (size_t i = 2; i + 1 < lines.size(); ++i) {
        const bool isReadable = lines[i].starts_with("at ");
        last.report +=
            isReadable ? core::join(lines[i], "\n") : core::join("at ", readableCall(lines[i]), "\n");
    }
    return last;
}

}  // namespace platform

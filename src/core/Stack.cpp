#include "core/Stack.h"

#include <charconv>
#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <unwind.h>

#include "core/Error.h"
#include "core/Text.h"

namespace core {

namespace {

struct Throw {
    const void* error;
    void* calls[MOST_CALLS];
    int count;
};

thread_local Throw lastThrow;

/// Local functions, and the rare paths that the compiler moves out of others, have no name here. Where they
/// begin in their file tells them apart, is the same in every run, and is understood by addr2line.
std::string nameOf(void* call) {
    Dl_info place{};
    if (!dladdr(call, &place)) return "?";
    if (place.dli_sname) return readableName(place.dli_sname);
    const auto* begin = static_cast<const char*>(_Unwind_FindEnclosingFunction(call));
    if (!begin) return "?";
    char digits[16];
    const auto written =
        std::to_chars(digits, std::end(digits), begin - static_cast<const char*>(place.dli_fbase), 16);
    return join("0x", std::string_view(digits, written.ptr));
}

}  // namespace

std::string stackText(std::span<void* const> calls) {
    std::string lines;
    for (void* call : calls) lines += join("at ", nameOf(call), "\n");
    return lines;
}

std::string getStacktrace(int maxLines) {
    void* calls[MOST_CALLS];
    const int count = backtrace(calls, std::min(maxLines + 1, MOST_CALLS));
    return stackText(std::span(calls, count).subspan(1));
}

std::string stackOf(const std::exception& error) {
    if (const auto* own = dynamic_cast<const Error*>(&error)) return own->stack();
    if (dynamic_cast<const void*>(&error) != lastThrow.error) return "";
    return stackText(std::span(lastThrow.calls, lastThrow.count));
}

}  // namespace core

/// Errors of libraries carry no stack, and where they are caught it is gone. So every throw of the program
/// passes here on its way to the runtime's function of the same name.
extern "C" void __cxxabiv1::__cxa_throw(void* error, std::type_info* type, void (*destroy)(void*)) {
    using Runtime = void (*)(void*, std::type_info*, void (*)(void*));
    static const auto runtime = reinterpret_cast<Runtime>(dlsym(RTLD_NEXT, "__cxa_throw"));
    core::lastThrow.error = error;
    core::lastThrow.count = backtrace(core::lastThrow.calls, core::MOST_CALLS);
    runtime(error, type, destroy);
    std::abort();  // it never returns
}

#include "core/Error.h"

#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>

#include "core/Text.h"

namespace core {

namespace {

constexpr int MOST_CALLS = 48;

std::string nameOf(void* call) {
    Dl_info place{};
    return dladdr(call, &place) && place.dli_sname ? readableName(place.dli_sname) : "?";
}

}  // namespace

Error::Error(const std::string& message) : std::runtime_error(message), _calls(MOST_CALLS) {
    _calls.resize(backtrace(_calls.data(), MOST_CALLS));
}

std::string Error::stack() const {
    std::string lines;
    for (void* call : _calls) lines += join("at ", nameOf(call), "\n");
    return lines;
}

std::string readableName(const char* compilersName) {
    const std::unique_ptr<char, decltype(&std::free)> readable{
        abi::__cxa_demangle(compilersName, nullptr, nullptr, nullptr), &std::free};
    return readable ? readable.get() : compilersName;
}

}  // namespace core

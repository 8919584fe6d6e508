/*
 * Notes the addresses of the calls when an error is made; `stack` turns them into text later, when
 * asked.
 */
#include "core/Error.h"

#include <cstdlib>
#include <cxxabi.h>
#include <execinfo.h>
#include <memory>

#include "core/Stack.h"

namespace core {

Error::Error(const std::string& message) : std::runtime_error(message), _calls(MOST_CALLS) {
    _calls.resize(backtrace(_calls.data(), MOST_CALLS));
}

std::string Error::stack() const { return stackText(_calls); }

std::string readableName(const char* compilersName) {
    // The demangler allocates with malloc, hence `free`, and gives null for a name it can't read.
    const std::unique_ptr<char, decltype(&std::free)> readable{
        abi::__cxa_demangle(compilersName, nullptr, nullptr, nullptr), &std::free};
    return readable ? readable.get() : compilersName;
}

}  // namespace core

#pragma once
#include <stdexcept>
#include <string>
#include <vector>

namespace core {

/// Misuse of a class: thrown at once, with a text that says what was wrong and where it was thrown.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message);

    /// The calls that led here, innermost first, a line each. Slow: for reports only.
    std::string stack() const;

private:
    std::vector<void*> _calls;
};

/// An argument that the called operation can't take.
class ArgumentError : public Error {
public:
    using Error::Error;
};

/// "core::Error" for the "N4core5ErrorE" of the compiler.
std::string readableName(const char* compilersName);

}  // namespace core

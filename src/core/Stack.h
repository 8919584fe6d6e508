#pragma once
#include <exception>
#include <span>
#include <string>

namespace core {

constexpr int MOST_CALLS = 48;  // that a report tells

/// The names of calls, a line each. Slow: for reports only.
std::string stackText(std::span<void* const> calls);

/// The calls that have led here, innermost first, without this one.
std::string getStacktrace(int maxLines = 7);

/// The calls that led to an error that was just caught, innermost first, whoever has thrown it; "" when they
/// are not known.
std::string stackOf(const std::exception& error);

}  // namespace core

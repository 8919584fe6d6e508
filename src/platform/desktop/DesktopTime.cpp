/*
 * Reads the system clock in whole milliseconds since 1970, and the steady clock with its
 * fractions, which no change of the date disturbs but whose start means nothing.
 */
#include "platform/desktop/DesktopTime.h"

#include <chrono>
#include <cmath>

namespace platform {

namespace {

template <typename Clock>
double millisecondsOf() {
    return std::chrono::duration<double, std::milli>(Clock::now().time_since_epoch()).count();
}

}  // namespace

double DesktopTime::now() const { return std::floor(millisecondsOf<std::chrono::system_clock>()); }

double DesktopTime::steady() const { return millisecondsOf<std::chrono::steady_clock>(); }

}  // namespace platform

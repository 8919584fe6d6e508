#pragma once
#include <cmath>
#include <limits>
#include <optional>

#include "core/Value.h"

namespace game {

/// A count as the server tells it: a whole number from 0 to `most`. Anything else tells nothing.
inline std::optional<int> countIn(const core::Value& value, int most = std::numeric_limits<int>::max()) {
    if (!value.isNumber()) return {};
    const double number = value.real();
    if (!(number >= 0 && number <= most) || number != std::trunc(number)) return {};
    return static_cast<int>(number);
}

/// A setting that may also come as a text or a flag, or the fallback if it is no number.
inline double numberOr(const core::Value& value, double fallback) {
    return value.isNone() || std::isnan(value.real()) ? fallback : value.real();
}

}  // namespace game

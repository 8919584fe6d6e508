#pragma once
#include <chrono>

#include "core/Value.h"

namespace core {

using namespace std::chrono_literals;

/// A length of time, so that no number has to tell what it counts:
///     constexpr Span PAUSE = 12h;
///     if (serverTime() - lastGift > PAUSE) …
///     const double hoursLeft = (end - deviceTime()) / 1h;
/// Saved records have numbers: `Span(record.duration)` reads milliseconds, and `count()` gives them back.
using Span = std::chrono::duration<double, std::milli>;

constexpr Span days(double count) { return count * 24h; }

constexpr Span operator-(Date later, Date earlier) { return Span(later.milliseconds - earlier.milliseconds); }
constexpr Date operator+(Date date, Span span) { return {date.milliseconds + span.count()}; }
constexpr Date operator-(Date date, Span span) { return {date.milliseconds - span.count()}; }
constexpr auto operator<=>(Date one, Date other) { return one.milliseconds <=> other.milliseconds; }

}  // namespace core

/*
 * Turns date texts into milliseconds since 1970 in UTC, and back. Parsing runs once from front to
 * back: day, time and zone take their characters off one shared reader, whose failure flag is
 * looked at just once, at the end. Numbers out of range become NaN instead, which survives the
 * additions that follow, so both kinds of failure end in an invalid date.
 */
#include "core/DateText.h"

#include <chrono>
#include <cmath>
#include <cstdio>
#include <limits>

#include "core/Text.h"

namespace core {

namespace {

using std::chrono::days;
using std::chrono::floor;
using std::chrono::milliseconds;
using std::chrono::sys_days;
using std::chrono::sys_time;
using std::chrono::year_month_day;

constexpr Date INVALID{std::numeric_limits<double>::quiet_NaN()};
constexpr double MINUTE = 60'000;
constexpr double YEAR_0 = -62'167'219'200'000, YEAR_10000 = 253'402'300'800'000;

/// Takes pieces off the front of a text. Once a piece doesn't fit, nothing fits any more.
class Reader {
public:
    explicit Reader(std::string_view text) : _rest(text) {}

    // Wants exactly this many digits: for two, "06" gives 6, but "6" at the end of the text fails.
    int number(int digits) {
        int number = 0;
        for (int i = 0; i < digits; ++i) {
            if (_rest.empty() || _rest.front() < '0' || _rest.front() > '9') return fail();
            number = number * 10 + (_rest.front() - '0');
            _rest.remove_prefix(1);
        }
        return number;
    }
    /// One of several signs, or 0 when another one stands there.
    char oneOf(std::string_view signs) {
        if (_rest.empty() || signs.find(_rest.front()) == signs.npos) return 0;
        const char sign = _rest.front();
        _rest.remove_prefix(1);
        return sign;
    }
    void need(std::string_view signs) {
        if (!oneOf(signs)) fail();
    }
    void skip(std::string_view word) {
        if (_rest.starts_with(word)) _rest.remove_prefix(word.size());
    }
    bool isAtEnd() const { return _rest.empty(); }
    bool hasFailed() const { return _hasFailed; }

private:
    int fail() {
        _hasFailed = true;
        return 0;
    }

    std::string_view _rest;
    bool _hasFailed = false;
};

// Midnight UTC of that day. `ok` turns away days that the calendar lacks, such as 2023-02-30,
// before they are converted.
double readDay(Reader& reader) {
    const int year = reader.number(4);
    reader.need("-/");
    const int month = reader.number(2);
    reader.need("-/");
    const year_month_day day{std::chrono::year(year), std::chrono::month(month),
                             std::chrono::day(reader.number(2))};
    return day.ok() ? milliseconds(sys_days(day).time_since_epoch()).count() : INVALID.milliseconds;
}

// Seconds and the fraction may be missing, but a fraction needs three digits: ".5" fails. 18:06
// gives 18 * 3,600,000 + 6 * 60,000 = 65,160,000.
double readTime(Reader& reader) {
    const int hour = reader.number(2);
    reader.need(":");
    const int minute = reader.number(2);
    const int second = reader.oneOf(":") ? reader.number(2) : 0;
    double time = hour * 60 * MINUTE + minute * MINUTE + second * 1000;
    if (reader.oneOf(".")) time += reader.number(3);
    return hour < 24 && minute < 60 && second < 60 ? time : INVALID.milliseconds;
}

/// What the place's clock is ahead of UTC.
double readZone(Reader& reader) {
    reader.skip(" GMT ");
    // Without a sign it is UTC, and whatever else stands here is left over for the end check in
    // `parseDateText`, which refuses it.
    const char side = reader.oneOf("Z+-");
    if (side == 0 || side == 'Z') return 0;
    double ahead = reader.number(2) * 60 * MINUTE;
    reader.oneOf(":");
    ahead += reader.number(2) * MINUTE;
    return side == '-' ? -ahead : ahead;
}

}  // namespace

Date parseDateText(std::string_view text) {
    Reader reader{trim(text)};
    double moment = readDay(reader);
    if (reader.oneOf("T ")) {
        moment += readTime(reader);
        // Local time less its lead is UTC: 18:06 at +0200 loses 7,200,000 and becomes 16:06.
        moment -= readZone(reader);
    }
    return reader.hasFailed() || !reader.isAtEnd() ? INVALID : Date{moment};
}

// NaN fails every comparison, so the negated condition catches invalid dates too.
std::string toDateText(Date date) {
    // Years with four digits; the bounds also keep the conversion below from overflowing.
    if (!(date.milliseconds >= YEAR_0 && date.milliseconds < YEAR_10000)) return "";
    // Rounds down, also before 1970: -0.5 becomes -1, not 0. Midnight is rounded the same way, so
    // the time of day can't be negative: -1 gives 1969-12-31T23:59:59.999Z.
    const sys_time<milliseconds> moment{milliseconds(static_cast<int64_t>(std::floor(date.milliseconds)))};
    const auto midnight = floor<days>(moment);
    const year_month_day day{midnight};
    const std::chrono::hh_mm_ss time{moment - midnight};
    char text[40];
    std::snprintf(text, sizeof text, "%04d-%02u-%02uT%02d:%02d:%02d.%03dZ", static_cast<int>(day.year()),
                  static_cast<unsigned>(day.month()), static_cast<unsigned>(day.day()),
                  static_cast<int>(time.hours().count()), static_cast<int>(time.minutes().count()),
                  static_cast<int>(time.seconds().count()), static_cast<int>(time.subseconds().count()));
    return text;
}

}  // namespace core

/*
 * Answers calendar questions with two opposite steps: localDay() splits a moment by the device's
 * time zone, and atWallTime() puts one together again through mktime. Midnights and day counts
 * rest on these two and so follow the clock changes. The rest writes durations as text and finds a
 * date inside a longer text.
 */
#include "game/kit/tools/TimeUtils.h"

#include <cmath>
#include <ctime>

#include "core/Context.h"
#include "core/DateText.h"
#include "core/Text.h"
#include "platform/Time.h"

namespace game {

using namespace core;

namespace {

/// What the calendar on the player's wall says.
std::tm localDay(Date date) {
    constexpr double FARTHEST = 1e12;  // a damaged save can hold any number
    // fmax() prefers a number to a NaN, so a NaN ends at the lower bound instead of reaching the
    // cast, which would be undefined for it.
    const double exact = std::fmin(std::fmax(date.milliseconds / 1000, -FARTHEST), FARTHEST);
    // Floored, because a cast alone would move moments before 1970 forward: -0.5 belongs to second
    // -1, not 0.
    const auto seconds = static_cast<std::time_t>(std::floor(exact));
    std::tm day{};
    localtime_r(&seconds, &day);
    return day;
}

double midnight(Date date) { return TimeUtils::atWallTime(date, 0, 0).milliseconds; }

std::string twoDigits(int number) { return join(number < 10 ? "0" : "", number); }

/// A 0 stands for any digit.
bool fits(std::string_view text, std::string_view pattern) {
    return std::ranges::equal(text, pattern, [](char sign, char wanted) {
        return wanted == '?' || (wanted == '0' ? sign >= '0' && sign <= '9' : sign == wanted);
    });
}

}  // namespace

Date TimeUtils::now() { return {global<platform::Time>()->now()}; }

bool TimeUtils::isTheSameDays(Date d1, Date d2) {
    const std::tm first = localDay(d1), second = localDay(d2);
    return first.tm_year == second.tm_year && first.tm_yday == second.tm_yday;
}

bool TimeUtils::isNextDay(Date d1, Date d2) {
    const std::tm first = localDay(d1), second = localDay(d2);
    // The three tests rely on `d2` not being earlier: from 5 May back to 20 April, the day of the
    // month alone would say yes.
    return second.tm_year > first.tm_year || second.tm_mon > first.tm_mon || second.tm_mday > first.tm_mday;
}

int TimeUtils::getDaysBetween(Date d1, Date d2) {
    // Rounded: a day has 23 or 25 hours where the clocks change.
    return static_cast<int>(std::lround((midnight(d2) - midnight(d1)) / DAY));
}

TimeUtils::WallTime TimeUtils::wallTime(Date date) {
    const std::tm time = localDay(date);
    return {time.tm_wday, 60 * time.tm_hour + time.tm_min};
}

Date TimeUtils::atWallTime(Date day, int daysLater, double minutes) {
    // Minutes may lie outside one day: 1500 becomes one day and 60 minutes, thus 1:00 on the next;
    // -30 becomes minus one day and 1410 minutes, thus 23:30 on the day before.
    const double wholeDays = std::floor(minutes / daysToMinutes(1));
    const auto rest = static_cast<int>(minutes - daysToMinutes(wholeDays));
    std::tm time = localDay(day);
    // May run past the end of the month: mktime carries it over, so 32 January becomes 1 February.
    time.tm_mday += daysLater + static_cast<int>(wholeDays);
    time.tm_hour = rest / 60;
    time.tm_min = rest % 60;
    time.tm_sec = 0;
    // Lets mktime find out whether summer time holds on the new day. The flag copied from `day`
    // could put the result an hour off.
    time.tm_isdst = -1;
    return {1000.0 * static_cast<double>(std::mktime(&time))};
}

std::string TimeUtils::getTimeStringFromSeconds(int seconds) {
    // Minutes aren't carried into hours: 3600 seconds give "60:00".
    return join(twoDigits(seconds / 60), ":", twoDigits(seconds % 60));
}

std::string TimeUtils::formatTimeMs(double ms, std::string_view dayLng, std::string_view hourLng,
                                    std::string_view minLng, std::string_view secLng) {
    const auto whole = static_cast<int64_t>(ms / 1000);
    const int64_t seconds = whole % 60, minutes = whole / 60 % 60, hours = whole / 3600 % 24,
                  days = whole / 86400;
    const auto part = [](int64_t number, std::string_view unit) {
        return number > 0 ? join(number, unit) : std::string();
    };
    // Only the next smaller unit may follow the largest: 5,400,000 ms give one hour and 30
    // minutes, but a day and 30 minutes give just the day.
    if (days > 0) return join(days, dayLng, hours > 0 ? " " : "", part(hours, hourLng));
    if (hours > 0) return join(hours, hourLng, minutes > 0 ? " " : "", part(minutes, minLng));
    return join(part(minutes, minLng), minutes > 0 ? " " : "", part(seconds, secLng));
}

std::optional<Date> TimeUtils::ParseDateStringToDate(std::string_view text) {
    constexpr std::string_view PATTERN = "0000-00-00T00:00:00?000Z";
    // Adding on the left avoids a subtraction that would wrap around for texts shorter than the
    // pattern.
    for (size_t start = 0; start + PATTERN.size() <= text.size(); ++start) {
        std::string date{text.substr(start, PATTERN.size())};
        if (!fits(date, PATTERN)) continue;
        date[PATTERN.find('?')] = '.';
        const Date moment = parseDateText(date);
        // The first stretch of the right shape decides: if it is no real date, the search ends
        // without a result.
        return std::isnan(moment.milliseconds) ? std::nullopt : std::optional(moment);
    }
    return {};
}

}  // namespace game

#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "core/Value.h"

namespace game {

using core::Date;

/// Lengths of time in several units, days of the device's time zone, and dates as the server writes them.
class TimeUtils {
public:
    static constexpr int MINUTE = 60000, HOUR = 60 * MINUTE, DAY = 24 * HOUR;  // milliseconds

    /// The device's clock, which the player can set.
    static Date now();

    static constexpr double msToSeconds(double ms) { return ms / 1000; }
    static constexpr double msToMinutes(double ms) { return ms / 1000 / 60; }
    static constexpr double msToHours(double ms) { return ms / 1000 / 60 / 60; }
    static constexpr double secondsToMs(double sec) { return sec * 1000; }
    static constexpr double minutesToMs(double min) { return min * 60 * 1000; }
    static constexpr double hoursToMS(double hours) { return hours * 60 * 60 * 1000; }
    static constexpr double daystoMs(double days) { return days * 24 * 60 * 60 * 1000; }
    static constexpr double minutesToSeconds(double min) { return min * 60; }
    static constexpr double hoursToSeconds(double hours) { return hours * 60 * 60; }
    static constexpr double hoursToMinutes(double hours) { return hours * 60; }
    static constexpr double daysToMinutes(double days) { return days * 24 * 60; }
    static constexpr double secondsToDays(double sec) { return sec / 60 / 60 / 24; }

    static bool isTheSameDays(Date d1, Date d2);
    /// Whether `d2`, which isn't earlier, lies on a later day.
    static bool isNextDay(Date d1, Date d2);
    /// Whole days from one calendar day to the other; below 0 when the second is earlier.
    static int getDaysBetween(Date d1, Date d2);

    /// What the clock on the player's wall says.
    struct WallTime {
        int weekDay, minutes;  // 0 is Sunday; since midnight
    };
    static WallTime wallTime(Date date);
    /// When it says so many minutes past the midnight that begins a later day, whatever summer time does.
    static Date atWallTime(Date day, int daysLater, double minutes);

    /// "01:05"
    static std::string getTimeStringFromSeconds(int seconds);
    /// The two largest units: "1h 30m". Seconds show only without hours and days.
    static std::string formatTimeMs(double ms, std::string_view dayLng, std::string_view hourLng,
                                    std::string_view minLng, std::string_view secLng);
    /// Reads a date of the server, "2023-04-15T10:20:30.456Z", wherever it stands in the text.
    static std::optional<Date> ParseDateStringToDate(std::string_view text);
};

}  // namespace game

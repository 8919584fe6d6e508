/*
 * Checks how times are compared by calendar day, written as durations and exchanged as date text.
 * The instants are given in UTC, while the day counts depend on the Berlin zone that the fixture
 * holds during a test. Reading and writing the server's dates keeps to UTC in spite of that zone.
 */
#include <gtest/gtest.h>

#include "core/DateText.h"
#include "game/kit/tools/DateUtil.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/support/TimeZone.h"

namespace game {
namespace {

using core::parseDateText;

/// Days are those of the place where the player lives: here in Berlin, one hour ahead of UTC, two in summer.
class TimeUtilsTest : public testing::Test {
    const TimeZone _berlin{TimeZone::BERLIN};
};

TEST_F(TimeUtilsTest, CountsCalendarDays) {
    // 21:59 UTC in May is 23:59 in Berlin and 22:01 is already 00:01, so the two minutes of the
    // first span count as one day, while the nearly 24 hours of the second count as none.
    const struct {
        const char *from, *to;
        int days;
        // Holds for later days, not just for the very next one: the spans of two days expect true
        // as well.
        bool isNext;
    } spans[] = {
        {"2023-05-10T21:59:00Z", "2023-05-10T22:01:00Z", 1, true},  // around midnight
        {"2023-05-10T22:00:00Z", "2023-05-11T21:59:00Z", 0, false},
        {"2023-03-25T12:00:00Z", "2023-03-27T12:00:00Z", 2, true},  // over a day of 23 hours
        {"2023-10-28T12:00:00Z", "2023-10-30T12:00:00Z", 2, true},  // and one of 25
        {"2023-01-31T12:00:00Z", "2023-02-01T12:00:00Z", 1, true},
        {"2023-12-31T12:00:00Z", "2024-01-01T12:00:00Z", 1, true},
        {"2023-05-12T12:00:00Z", "2023-05-10T12:00:00Z", -2, false},
    };
    for (const auto& [from, to, days, isNext] : spans) {
        SCOPED_TRACE(testing::Message() << from << " to " << to);
        const Date first = parseDateText(from), second = parseDateText(to);
        EXPECT_EQ(TimeUtils::getDaysBetween(first, second), days);
        EXPECT_EQ(TimeUtils::isNextDay(first, second), isNext);
        EXPECT_EQ(TimeUtils::isTheSameDays(first, second), days == 0);
    }
}

TEST_F(TimeUtilsTest, WritesDurations) {
    EXPECT_EQ(TimeUtils::getTimeStringFromSeconds(0), "00:00");
    EXPECT_EQ(TimeUtils::getTimeStringFromSeconds(65), "01:05");
    // Minutes don't roll over into hours: 6000 / 60 = 100.
    EXPECT_EQ(TimeUtils::getTimeStringFromSeconds(6000), "100:00");

    const double second = 1000, minute = 60 * second, hour = 60 * minute, day = 24 * hour;
    // At most two neighbouring units are written. If the second is zero, nothing smaller takes its
    // place: two days and a minute give "2d".
    const std::pair<double, const char*> durations[] = {{day + hour + minute + second, "1d 1h"},
                                                        {2 * day + minute, "2d"},
                                                        {1.5 * hour, "1h 30m"},
                                                        {5 * minute, "5m "},
                                                        {minute + second, "1m 1s"},
                                                        {999, ""}};
    for (const auto& [length, text] : durations)
        EXPECT_EQ(TimeUtils::formatTimeMs(length, "d", "h", "m", "s"), text);
}

TEST_F(TimeUtilsTest, ReadsAndWritesTheServersDates) {
    const Date date = parseDateText("2023-04-15T10:20:30.456Z");
    for (const char* text : {"2023-04-15T10:20:30.456Z", "at 2023-04-15T10:20:30.456Z, or so"})
        EXPECT_EQ(TimeUtils::ParseDateStringToDate(text), date);
    // The milliseconds are required and the month must exist; otherwise the result converts to
    // false.
    for (const char* text : {"", "2023-04-15T10:20:30Z", "2023-04-15", "2023-14-15T10:20:30.456Z"})
        EXPECT_FALSE(TimeUtils::ParseDateStringToDate(text)) << text;
    // The text drops the milliseconds and keeps the hour of UTC; in Berlin it was 12:20.
    EXPECT_EQ(DateUtil::toW3CDTF(date), "2023-04-15T10:20:30-00:00");
}

}  // namespace
}  // namespace game

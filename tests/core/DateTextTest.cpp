#include <cmath>
#include <gtest/gtest.h>

#include "core/DateText.h"

namespace core {
namespace {

TEST(DateText, ReadsTheBackendsFormAndThatOfTheConfigurations) {
    constexpr double EVENING = 1686074760000;  // 6 June 2023, 18:06 UTC
    const std::pair<const char*, double> cases[] = {
        {"2023-06-06T18:06:00.000Z", EVENING},      {"2023-06-06T18:06:00.250Z", EVENING + 250},
        {"2023-06-06T18:06:00", EVENING},           {" 2023-06-06 18:06 ", EVENING},
        {"2023/06/06 18:06:00 GMT +0000", EVENING}, {"2023/06/06 21:36:00 GMT +0330", EVENING},
        {"2023-06-06T13:06:00-05:00", EVENING},     {"2023-06-06", 1686009600000},
        {"1969-12-31T23:59:59.999Z", -1},
    };
    for (const auto& [text, moment] : cases) EXPECT_EQ(parseDateText(text).milliseconds, moment) << text;
}

TEST(DateText, AnythingElseIsInvalid) {
    for (const char* text : {"", "soon", "2023", "2023-02-30", "2023-13-01", "2023-06-06T",
                             "2023-06-06T24:00", "2023-06-06T18:60", "2023-06-06T18:06:00.000Zebra",
                             "2023-06-06T18:06:00 GMT +", "-023-06-06", "2023-06-06T18:06:00+99"})
        EXPECT_TRUE(std::isnan(parseDateText(text).milliseconds)) << text;
}

TEST(DateText, WritesYearsOfFourDigits) {
    EXPECT_EQ(toDateText({-1}), "1969-12-31T23:59:59.999Z");
    EXPECT_EQ(toDateText({-62167219200000}), "0000-01-01T00:00:00.000Z");
    for (const double moment : {std::nan(""), 1e300, -1e300, -62167219200001.0})
        EXPECT_EQ(toDateText({moment}), "");
}

}  // namespace
}  // namespace core

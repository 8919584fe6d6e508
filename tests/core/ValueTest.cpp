/*
 * Checks Value as a loosely typed holder: each kind is read as flag, integer, real, text or date,
 * and records are searched, extended and compared. Reading through a const Value leaves it as it
 * is, while indexing a mutable one creates what is missing. Comparison is strict about kinds,
 * unlike the conversions.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <limits>

#include "core/Value.h"

namespace core {
namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();

// NaN is unequal to itself, so a plain comparison would fail the rows that expect it.
bool isSame(double a, double b) { return a == b || (std::isnan(a) && std::isnan(b)); }

TEST(Value, ConvertsWhateverItHolds) {
    struct Case {
        Value value;
        bool flag;
        int32_t integer;
        double real;
        std::string text;
    };
    // Integers are cut and wrapped to 32 bits: 3000000000 - 4294967296 is -1294967296. A text must
    // be a number as a whole, apart from spaces around it; otherwise real is NaN and integer 0.
    // Any text but the empty one is true, even "false" and " ".
    const Case cases[] = {
        {nullptr, false, 0, 0, ""},
        {true, true, 1, 1, "true"},
        {false, false, 0, 0, "false"},
        {2.9, true, 2, 2.9, "2.9"},
        {-2.9, true, -2, -2.9, "-2.9"},
        {4294967297.0, true, 1, 4294967297.0, "4294967297"},
        {3000000000U, true, -1294967296, 3e9, "3000000000"},
        {NOT_A_NUMBER, false, 0, NOT_A_NUMBER, "NaN"},
        {"", false, 0, 0, ""},
        {" ", true, 0, 0, " "},
        {"false", true, 0, NOT_A_NUMBER, "false"},
        {" 7 ", true, 7, 7, " 7 "},
        {"+7.5", true, 7, 7.5, "+7.5"},
        {"+-7", true, 0, NOT_A_NUMBER, "+-7"},
        {"7 pieces", true, 0, NOT_A_NUMBER, "7 pieces"},
        {"infinite", true, 0, NOT_A_NUMBER, "infinite"},
        {"inf", true, 0, NOT_A_NUMBER, "inf"},
        {Value::List{1, "a"}, true, 0, NOT_A_NUMBER, R"([1,"a"])"},
        {Value::record({{"a", 1}}), true, 0, NOT_A_NUMBER, R"({"a":1})"},
        {Date{1000}, true, 1000, 1000, "1970-01-01T00:00:01.000Z"},
    };
    for (const Case& expected : cases) {
        SCOPED_TRACE(expected.text);
        EXPECT_EQ(expected.value.flag(), expected.flag);
        EXPECT_EQ(expected.value.integer(), expected.integer);
        EXPECT_TRUE(isSame(expected.value.real(), expected.real)) << expected.value.real();
        EXPECT_EQ(expected.value.text(), expected.text);
    }
}

TEST(Value, ReadsDatesFromTextsAndRecordsOfTheBackend) {
    EXPECT_EQ(Value("2023/06/06 18:06:00 GMT +0000").date().milliseconds, 1686074760000);
    EXPECT_EQ(Value::record({{"__type", "Date"}, {"iso", "1970-01-01T00:00:01.000Z"}}).date(), Date{1000});
    EXPECT_TRUE(std::isnan(Value("soon").date().milliseconds));
    EXPECT_TRUE(std::isnan(Value().date().milliseconds));
}

TEST(Value, TellsAbsentFromNone) {
    Value gift = Value::record({{"name", "bomb1"}, {"price", nullptr}});
    // The const reference picks the reading operator, which yields none for a missing key and adds
    // nothing.
    const Value& read = gift;
    EXPECT_TRUE(read["price"].isNone());
    EXPECT_TRUE(read["weight"].isNone());
    EXPECT_NE(read.find("price"), nullptr);
    EXPECT_EQ(read.find("weight"), nullptr);
    // A text has no members, yet the chain goes on from none to none instead of failing.
    EXPECT_TRUE(read["name"]["inner"][size_t{3}].isNone());

    // Both levels are created here, and "count" lands behind "price" in the text below.
    gift["count"]["bombs"] = 2;
    EXPECT_EQ(read["count"]["bombs"].integer(), 2);
    EXPECT_TRUE(gift.members().erase("name"));
    EXPECT_FALSE(gift.members().erase("name"));
    EXPECT_EQ(gift.text(), R"({"price":null,"count":{"bombs":2}})");
}

TEST(Value, IsComparedDeeply) {
    const Value first = Value::record({{"a", Value::List{1, 2.5}}, {"b", nullptr}});
    // The order of the keys does not matter, nor whether a number was given as int or double.
    EXPECT_EQ(first, Value::record({{"b", nullptr}, {"a", Value::List{1.0, 2.5}}}));
    EXPECT_NE(first, Value::record({{"a", Value::List{1, 2.5}}}));
    // Both have two members, and b and c are both null, so only a comparison that tells a missing
    // key from a null one sees the difference.
    EXPECT_NE(first, Value::record({{"a", Value::List{1, 2.5}}, {"c", nullptr}}));
    EXPECT_NE(Value(1), Value("1"));
    EXPECT_NE(Value(1), Value(true));
}

}  // namespace
}  // namespace core

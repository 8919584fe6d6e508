#include <cmath>
#include <gmock/gmock.h>

#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"

namespace core {
namespace {

TEST(Json, ComesBackAsItWasWritten) {
    const char* const texts[] = {
        "null",
        "true",
        "[]",
        "{}",
        "[[],{},[1,[2]]]",
        "[0,-1,2147483647,4294967296,1.5,1e+30,1e-07]",
        R"({"b":1,"a":{"c":[null,false]}})",
        R"("\"\\/\b\f\n\r\t\u0001\u001f")",
        "\"ёлка 🎄\"",
    };
    for (const std::string text : texts) {
        const auto value = parseJson(text);
        ASSERT_TRUE(value) << text;
        EXPECT_EQ(toJson(*value), text);
    }
}

TEST(Json, ReadsWhatOthersWrite) {
    EXPECT_EQ(parseJson(" \r\n\t{ \"a\" : [ 1 , 2 ] } ")->text(), R"({"a":[1,2]})");
    EXPECT_EQ(parseJson("\"\\u0451\\ud83c\\udf84\\/\"")->text(), "ё🎄/");
    EXPECT_EQ(parseJson("\"\\ud83c|\\udf84|\\ud83c\\u0041\"")->text(), "\uFFFD|\uFFFD|\uFFFDA");
    EXPECT_EQ(parseJson(R"("\\ud83c")")->text(), R"(\ud83c)") << "no escape at all";
    EXPECT_EQ(parseJson(R"({"a":1,"a":2})")->find("a")->integer(), 2) << "of two the later counts";
    EXPECT_EQ(parseJson("\xEF\xBB\xBF[1]")->text(), "[1]") << "an editor's mark at the start";
}

TEST(Json, OurOwnFilesMayHoldRemarks) {
    const char* const text =
        "// first\n\n{ // one\n\"a\": \"http://b\", // \"c\": 2,\n//\n\"d\": [1 // last\n]} // end";
    EXPECT_EQ(parseJson(text, JsonForm::EXACT)->text(), R"({"a":"http://b","d":[1]})");
    EXPECT_FALSE(parseJson(text));
    for (const char* broken : {"[1] / 2", "[1 / 2]", "//", "[1 //"})
        EXPECT_FALSE(parseJson(broken, JsonForm::EXACT)) << broken;
}

TEST(Json, RefusesWhatIsNoJson) {
    const std::string_view texts[] = {
        "",
        " ",
        "[1,]",
        "[1 2]",
        "{\"a\"}",
        "{\"a\":}",
        "{a:1}",
        "{\"a\":1,}",
        "nul",
        "tru",
        "truer",
        "01",
        "-",
        "+1",
        "1.",
        ".5",
        "\"a",
        "\"\\x\"",
        "\"\\u12",
        "\"\\u12g4\"",
        "\"\\",
        "\"a\nb\"",
        "[1]]",
        "1e999",
        "9e308",
        "[2.e3]",
        "[0.e1]",
        "NaN",
        "Infinity",
        "[",
        "{",
        "{\"a\":[",
        "\"\\u-123\"",
        "\"\\ud83c\\u\"",
        "\"\\u",
    };
    for (const std::string_view text : texts) {
        std::string problem;
        EXPECT_FALSE(parseJson(text, JsonForm::PLAIN, &problem)) << text;
        EXPECT_NE(problem, "") << text;
    }
    EXPECT_FALSE(parseJson(std::string_view("\"a\0b\"", 5)));
    EXPECT_FALSE(parseJson(std::string_view("[1]\0[2]", 7)));
}

TEST(Json, SaysWhatIsWrongAndWhere) {
    std::string problem;
    parseJson("// mine\n{\"a\": \"\\n\"\n  \"b\": 2}", JsonForm::EXACT, &problem);
    EXPECT_EQ(problem, "Missing a comma or '}' after an object member at line 3, column 3");
}

TEST(Json, NumbersAreReadToTheirLastDigit) {
    using Limits = std::numeric_limits<double>;
    for (const double number : {0.1 + 0.2, 1 / 3e200, 2147483648.0, Limits::max(), Limits::denorm_min()})
        EXPECT_EQ(parseJson(toJson(number)), Value(number)) << number;
    EXPECT_EQ(parseJson("[123e-10000000,1e2,2.0]").value().text(), "[0,100,2]");
    EXPECT_EQ(parseJson("1e2")->kind(), Value::Kind::INT);
}

TEST(Json, EndsAtADepth) {
    const auto nested = [](int depth) { return std::string(depth, '[') + std::string(depth, ']'); };
    EXPECT_TRUE(parseJson(nested(64)));
    std::string problem;
    EXPECT_FALSE(parseJson(std::string(1'000'000, '['), JsonForm::PLAIN, &problem));
    EXPECT_EQ(problem, "Lists and records are nested too deep at line 1, column 66");
    EXPECT_FALSE(parseJson(nested(65)));
}

TEST(Json, AnOutlineLeavesWhatIsDeeperAsItsText) {
    const Value pack = outlineJson(R"([{"n":1,"c": {"a\n":["]",[2]] } ,"t":[]},{"n":2}])", 2).value();
    EXPECT_EQ(pack[0], Value::record({{"n", 1}, {"c", R"({"a\n":["]",[2]] })"}, {"t", "[]"}}));
    EXPECT_EQ(pack[1], Value::record({{"n", 2}}));
    EXPECT_FALSE(outlineJson(R"([{"c":{"a":[1 2]}}])", 2));
    EXPECT_FALSE(outlineJson(std::string(1'000'000, '['), 2));
}

TEST(Json, BrokenLettersStayHarmless) {
    const std::string broken = "\"\xC3|\xF0\x9F|\xFF\xED\xA0\x80\"";
    const auto value = parseJson(broken);
    ASSERT_TRUE(value);
    EXPECT_EQ(toJson(*value), broken);
    EXPECT_EQ(lengthInUnits(value->textContent()), 9);
}

TEST(Json, InItsExactFormEverythingComesBack) {
    const double infinity = std::numeric_limits<double>::infinity();
    const Value value = Value::record({{"date", Date{1.5e12}},
                                       {"never", Date{std::nan("")}},
                                       {"sizes", Value::List{std::nan(""), infinity, -infinity, 0.1}}});
    const auto read = parseJson(toJson(value, JsonForm::EXACT), JsonForm::EXACT);
    ASSERT_TRUE(read);
    EXPECT_EQ((*read)["date"], value["date"]);
    EXPECT_EQ(std::as_const(*read)["never"].kind(), Value::Kind::DATE);
    EXPECT_EQ(toJson(*read, JsonForm::EXACT), toJson(value, JsonForm::EXACT));
    EXPECT_EQ(toJson(value),
              R"({"date":"2017-07-14T02:40:00.000Z","never":"","sizes":[null,null,null,0.1]})");
}

TEST(Json, RequiredFieldsAreNamedWhenMissing) {
    const Value entry = Value::record({{"path", nullptr}});
    EXPECT_TRUE(require(entry, "path").isNone());
    EXPECT_THAT([&] { require(entry, "name"); },
                testing::ThrowsMessage<Error>("Required field 'name' not present in {\"path\":null}"));
}

}  // namespace
}  // namespace core

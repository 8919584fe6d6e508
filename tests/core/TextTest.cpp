/*
 * Checks the text helpers with small literal cases: joining and cutting, number formatting,
 * wrapping to 32 bits, and UTF-8 decoding. Broken bytes and lengths get the closest look, since
 * there a wrong count of bytes or units would split a letter.
 */
#include <gmock/gmock.h>

#include "core/Text.h"

namespace core {
namespace {

using testing::ElementsAre;

TEST(Text, JoinsSplitsAndReplaces) {
    EXPECT_EQ(join("frame ", 3, '/', 4.5, " ", true, std::string("!")), "frame 3/4.5 true!");
    EXPECT_THAT(split("a,,b,", ","), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(split("", ","), ElementsAre(""));
    EXPECT_THAT(split("ab", ""), ElementsAre("ab"));
    EXPECT_EQ(replaceAll("assets/{0}x/{0}", "{0}", "4"), "assets/4x/4");
    // Replaced text is not searched again: three letters become six, and the call ends. An empty
    // pattern, next, changes nothing.
    EXPECT_EQ(replaceAll("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(replaceAll("a", "", "b"), "a");
    EXPECT_EQ(trim("\r\n a b\t"), "a b");
    EXPECT_EQ(trim(" \n"), "");
    // Only the Latin letters are lowered; the Cyrillic one keeps its case.
    EXPECT_EQ(lowerCase("Gate.PNG Ё"), "gate.png Ё");
}

TEST(Text, WritesNumbersAsPeopleDo) {
    const std::pair<double, std::string> cases[] = {
        {0, "0"},
        {-0.0, "0"},
        {5, "5"},
        {4.99, "4.99"},
        {1e20, "100000000000000000000"},
        {1e21, "1e+21"},
        {0.000001, "0.000001"},
        {0.1 + 0.2, "0.30000000000000004"},
    };
    for (const auto& [number, text] : cases) EXPECT_EQ(toText(number), text);
}

TEST(Text, WrapsNumbersTo32Bits) {
    // The fraction is dropped first, then the whole number wraps modulo 4294967296: -2147483649 +
    // 4294967296 gives 2147483647.
    const std::pair<double, int32_t> cases[] = {{2147483647.9, 2147483647},
                                                {2147483648.0, -2147483648},
                                                {-2147483649.0, 2147483647},
                                                {4294967296.0 * 1e9 + 4294967296.0, 0},
                                                {1e300, 0},
                                                {-1.9, -1}};
    for (const auto& [number, wrapped] : cases) EXPECT_EQ(toInt32(number), wrapped) << number;
}

TEST(Text, TakesLettersWholeAndBrokenBytesOneByOne) {
    const auto letters = [](std::string_view text) {
        // takeLetter shortens the view it is given, and the loop ends only because broken input
        // also uses up bytes.
        std::u32string all;
        while (!text.empty()) all += takeLetter(text);
        return all;
    };
    EXPECT_EQ(letters("aё€🎄"), U"aё€🎄");
    EXPECT_EQ(letters("\xE2\x82"), U"\uFFFD\uFFFD") << "cut off";
    EXPECT_EQ(letters("\xC0\xAF|\xE0\x80\xAF"), U"\uFFFD\uFFFD|\uFFFD\uFFFD\uFFFD") << "too long a form";
    EXPECT_EQ(letters("\xED\xA0\x80"), U"\uFFFD\uFFFD\uFFFD") << "half of a pair";

    std::string text;
    // The loop over the literal includes its closing zero, which adds one byte that substr cuts
    // off below.
    for (const char32_t letter : U"aё€🎄") appendLetter(text, letter);
    EXPECT_EQ(text.substr(0, text.size() - 1), "aё€🎄");
}

TEST(Text, CountsAndCutsInUnits) {
    EXPECT_EQ(lengthInUnits("a🎄"), 3);
    // The tree takes two units, so a cut at 2 would halve it and stops before it instead.
    EXPECT_EQ(firstUnits("a🎄b", 2), "a");
    EXPECT_EQ(firstUnits("a🎄b", 3), "a🎄");
    EXPECT_EQ(firstUnits("a🎄b", 9), "a🎄b");
    EXPECT_EQ(firstUnits("ab", 0), "");
}

}  // namespace
}  // namespace core

/*
 * Runs wrapText with a width of 10 over a table of texts.
 */
#include <gtest/gtest.h>

#include "platform/desktop/DesktopPrompt.h"

namespace platform {
namespace {

TEST(DesktopPromptTest, BreaksLinesThatAWindowWouldNot) {
    // The width counts characters, not bytes: "éééé éééé" has 9 characters in 17 bytes of UTF-8
    // and stays on one line. A longer word is left whole.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"one two", "one two"},
        {"one two three four", "one two\nthree four"},
        {"1234567890 1 2", "1234567890\n1 2"},
        {"12345678901234 1", "12345678901234\n1"},
        {"one\ntwo three four", "one\ntwo three\nfour"},
        {"\n\none  two\n", "\n\none  two\n"},
        {"éééé éééé éééé", "éééé éééé\néééé"},
    };
    for (const auto& [text, wrapped] : cases) EXPECT_EQ(wrapText(text, 10), wrapped);
}

}  // namespace
}  // namespace platform

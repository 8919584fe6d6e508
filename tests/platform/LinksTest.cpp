#include <gtest/gtest.h>

#include "platform/Business.h"

namespace platform {
namespace {

TEST(LinksTest, OnlyPagesMailsAndTheStoreMayBeOpened) {
    const std::pair<std::string_view, bool> cases[] = {
        {"https://example.org/privacy-policy/?a=b&c=%20#d", true},
        {"mailto:help@example.org?subject=a&body=b%0D%0Ac", true},
        {"market://details?id=org.example.game", true},
        {"https://", false},
        {"http://example.org", false},
        {"file:///etc/passwd", false},
        {"javascript:alert(1)", false},
        {"--version", false},
        {" https://example.org", false},
        {"https://example.org/$(reboot)", true},  // signs that only a shell would mind, and none is asked
        {"https://example.org/`reboot`", false},
        {"https://example.org/a b", false},
        {"https://example.org/\"a\"", false},
        {"https://example.org/a\nb", false},
        {{"https://example.org/\0b", 22}, false},
        {"https://exämple.org", false},
        {"", false},
    };
    for (const auto& [url, isSafe] : cases) EXPECT_EQ(isSafeLink(url), isSafe) << url;
}

TEST(LinksTest, NoTextAddsAReceiverToAMail) {
    struct Case {
        const char *to, *subject, *body, *url;
    };
    const Case cases[] = {
        {"help@example.org", "Support: Ünal & Co", "Line 1\nLine 2\r\n",
         "mailto:help@example.org?subject=Support%3A%20%C3%9Cnal%20%26%20Co&body=Line%201%0D%0ALine%202%0D%"
         "0A"},
        {"help@example.org", "a&cc=evil@example.org", "&bcc=evil@example.org",
         "mailto:help@example.org?subject=a%26cc%3Devil%40example.org&body=%26bcc%3Devil%40example.org"},
        {"help@example.org", "a\r\nBcc: evil@example.org", "",
         "mailto:help@example.org?subject=a%20%20Bcc%3A%20evil%40example.org&body="},
        {"help@example.org,evil@example.org", "", "", "mailto:help@example.org?subject=&body="},
        {"help@example.org?cc=evil@example.org", "", "", "mailto:help@example.org?subject=&body="},
        {"help@example.org%2Cevil@example.org", "", "", "mailto:help@example.org?subject=&body="},
    };
    for (const auto& [to, subject, body, url] : cases) {
        EXPECT_EQ(mailUrl(to, subject, body), url);
        EXPECT_TRUE(isSafeLink(url));
    }
}

}  // namespace
}  // namespace platform

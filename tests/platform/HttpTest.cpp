#include <gtest/gtest.h>

#include "platform/Http.h"

namespace platform {
namespace {

TEST(HttpTest, PiecesOfAnAddressStayPieces) {
    const std::pair<const char*, const char*> cases[] = {
        {"Player", "Player"},
        {"a b&ü", "a%20b%26%C3%BC"},
        {R"({"id":"x/y?z#1+2%"})", "%7B%22id%22%3A%22x%2Fy%3Fz%231%2B2%25%22%7D"},
        {"levels.json", "levels.json"},
        {"..", "%2E%2E"},
    };
    for (const auto& [piece, encoded] : cases) EXPECT_EQ(encodeForUrl(piece), encoded);
}

TEST(HttpTest, ALogShowsNothingSecretOfAnAddress) {
    const std::pair<const char*, const char*> cases[] = {
        {"https://host.org/me/picture?access_token=secret", "https://host.org/me/picture"},
        {"https://host.org?token=secret/path", "https://host.org"},
        {"https://host.org/page#secret", "https://host.org/page"},
        {"https://user:secret@host.org/@page", "https://host.org/@page"},
        {"levels/1.json?secret", "levels/1.json"},
    };
    for (const auto& [url, shown] : cases) EXPECT_EQ(withoutQuery(url), shown);
}

}  // namespace
}  // namespace platform

#include <gmock/gmock.h>

#include "core/Error.h"
#include "platform/Files.h"

namespace platform {
namespace {

TEST(PathTest, StaysBelowItsFolder) {
    const std::pair<std::string_view, const char*> cases[] = {
        {"levels/1.json", "levels/1.json"},
        {"a//b/./c/", "a/b/c"},
        {"..hidden/a..b", "..hidden/a..b"},
        {"", nullptr},
        {"./", nullptr},
        {"/etc/passwd", nullptr},
        {"..", nullptr},
        {"a/../../b", nullptr},
        {"a/..", nullptr},
        {"a\\..\\b", nullptr},
        {"C:/a", nullptr},
        {"./C:/a", nullptr},
        {std::string_view("a\0b", 3), nullptr},
    };
    for (const auto& [text, path] : cases) {
        const auto found = Path::from(text);
        EXPECT_EQ(found ? found->text().c_str() : "refused", std::string(path ? path : "refused")) << text;
    }
    EXPECT_EQ(Path("a/") / "b", Path("a/b"));
    EXPECT_THROW(Path("../a"), core::ArgumentError);
}

}  // namespace
}  // namespace platform

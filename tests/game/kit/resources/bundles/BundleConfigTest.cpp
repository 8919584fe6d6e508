#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/kit/resources/bundles/BundleConfig.h"

namespace game {
namespace {

using testing::ElementsAre;

std::optional<BundleConfig> read(const std::string& json) {
    return BundleConfig::fromObject(*core::parseJson(json));
}

/// A bundle that is fine but for what a test puts in.
std::optional<BundleConfig> bundleWith(const std::string& name, const std::string& resource) {
    return read(R"({"name": ")" + name + R"(", "assets": [{"version": 1, "resources": [)" + resource +
                "]}]}");
}

TEST(BundleConfigTest, RefusesNamesThatLeaveTheirFolder) {
    EXPECT_TRUE(
        bundleWith("decor_event/valentines_2023", R"({"path": "https://x/a.png", "localPath": "4x/ui"})"));
    for (const char* name : {"", ".", "..", "/a", "a/", "a//b", "a/./b", "a/../..", "a\\\\b", "a\\n", "C:/a"})
        EXPECT_FALSE(bundleWith(name, R"({"path": "https://x/a.png"})")) << name;
    for (const char* resource :
         {R"({"path": "https://x/a.png", "localPath": "../other"})", R"({"path": "https://x/"})",
          R"({"path": "https://x/%2E%2E"})", R"({"path": "https://x/a%00.png"})",
          R"({"path": "https://x/a.zip", "files": ["b", "/c"]})",
          R"({"path": "https://x/a.zip", "files": [""]})"})
        EXPECT_FALSE(bundleWith("a", resource)) << resource;
}

TEST(BundleConfigTest, NamesFilesByTheirAddresses) {
    const struct {
        const char *path, *name;
    } files[] = {{"https://x/y/a.png", "a.png"},
                 {"https://x/a%20b.png?v=1/2", "a b.png"},
                 {"https://x/..%2F..%2Fa.png", "a.png"},
                 {"https://x/100%.png", "100%.png"},
                 {"https://x/plain", "plain"}};
    for (const auto& [path, name] : files) EXPECT_EQ(AssetBundleResourceData{.path = path}.fileName(), name);
}

TEST(BundleConfigTest, TakesOfAListWhatCanBeRead) {
    const auto list = AssetBundlesExternalConfig::fromObject(*core::parseJson(R"({"bundles": [
        {"name": "a", "assets": [{}]}, {"assets": [{}]}, {"name": "b"}, {"name": "c", "assets": []}, 7,
        null, {"name": "e", "assets": [null]},
        {"name": "d", "assets": [{"resources": [{}, null, {"path": "https://x/a.png"}]}]}]})"));
    ASSERT_EQ(list.bundles.size(), 2);
    EXPECT_EQ(list.bundles[0].level, 1);
    EXPECT_EQ(list.bundles[0].assets[0].refreshDate, LONG_PAST);
    EXPECT_EQ(list.bundles[1].assets[0].resources.size(), 1);
}

TEST(BundleConfigTest, AMaskNamesFilesInWhateverFolder) {
    AssetsConfig assets;
    for (const char* path : {"https://x/4x/a.png", "https://x/b.json", "https://x/c.png"})
        assets.resources.push_back({.path = path});
    assets.filterResourcesByMask({"{0}x/a.png", "b.json"});
    ASSERT_EQ(assets.resources.size(), 2);
    EXPECT_EQ(assets.resources[1].fileName(), "b.json");
}

}  // namespace
}  // namespace game

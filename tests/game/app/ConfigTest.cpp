/*
 * Checks the product list and the build settings that Config reads. Each test has its own
 * TestGame, prepares its fake device before play() and reads the configuration inside it. Settings
 * are walked with forEach over BuildConfig::settings, so a new setting is covered without a change
 * to the tests.
 */
#include <fstream>
#include <gmock/gmock.h>
#include <set>

#include "core/Json.h"
#include "game/app/Config.h"
#include "game/shop/products/Products.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/Places.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

TEST(ConfigTest, KnowsEveryProductOnce) {
    TestGame game;
    game.play([] {
        const auto& ids = productIds();
        // A set drops duplicates, so the sizes differ as soon as one ID occurs twice.
        EXPECT_EQ(std::set(ids.begin(), ids.end()).size(), ids.size());
        EXPECT_THAT(ids, testing::IsSupersetOf({"kvl_newpack5_sale", "kvl_starter_color_rubies_6",
                                                "kvl_specialoffer_8_new", "endless_offer_5"}));
    });
}

TEST(ConfigTest, ReadsWhatNoSourceMayHold) {
    TestGame game;
    // The file has a comment after a value, an unknown name and two slashes inside a text. The
    // comment is skipped, the unknown name is ignored, and the address stays whole. Settings that
    // the file leaves out, such as gameid, keep the values they have in the program.
    game.device.files->put(platform::Root::INSTALL, "settings.json",
                           R"({"googleid": "org.example.game", // mine
                               "unknown": 1, "backendUrl": "https://example.org/parse/?a=b"})");
    game.play([] {
        const BuildConfig& config = Config::CONFIG();
        EXPECT_EQ(config.googleid, "org.example.game");
        EXPECT_EQ(config.backendUrl, "https://example.org/parse/?a=b");
        EXPECT_EQ(config.gameid, "winterglow");
        EXPECT_EQ(config.adsProviderAppKey, "");
    });
}

TEST(ConfigTest, OnlyABuildWithTheStandInServerHasStandInPages) {
    for (const bool hasStandIn : {true, false}) {
        TestGame game;
        // Has to be set before the configuration is read in play(), because it decides which
        // addresses the settings get.
        game.device.backend->isThere = hasStandIn;
        std::string all;
        game.play([&] {
            // The values are joined into one text, so a single search answers for the whole
            // configuration: "example" has to occur somewhere with the server and nowhere without
            // it.
            core::fields::forEach(BuildConfig::settings, Config::CONFIG(),
                                  [&](std::string_view, const std::string& value) { all += value + ' '; });
        });
        EXPECT_EQ(all.find("example") != std::string::npos, hasStandIn) << all;
    }
}

TEST(ConfigTest, TheExampleTellsOfEverySetting) {
    std::ifstream file(test::inSources("content/settings.example.json"));
    const std::string text{std::istreambuf_iterator<char>(file), {}};
    const auto example = core::parseJson(text, core::JsonForm::EXACT);
    // Stops here if the file is missing or isn't valid JSON, as the lines below use its members.
    ASSERT_TRUE(example);
    // Comparing both sets finds a setting that the example forgets as well as a name in the
    // example that the program doesn't know. The names in told are views into example, which
    // therefore has to outlive them.
    std::set<std::string_view> told, known;
    for (const auto& [name, value] : example->members()) told.insert(name);
    TestGame game;
    game.play([&] {
        core::fields::forEach(BuildConfig::settings, Config::CONFIG(),
                              [&](std::string_view name, const std::string&) { known.insert(name); });
    });
    known.erase("levelServerUrl");  // the editor has a stand-in as long as there is none
    EXPECT_EQ(told, known);
}

}  // namespace
}  // namespace game

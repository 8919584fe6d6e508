/*
 * Reads the game's configuration inside a running game: its list of products, and the values that
 * a settings file in the install folder puts in place.
 */
#include <gmock/gmock.h>
#include <set>

#include "platform/fake/FakePlatform.h"
#include "project/config/Config.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

// The list and the set made of it must have the same size, as a product listed twice would shrink
// the set.
TEST(ConfigTest, KnowsEveryProductOnce) {
    TestGame game;
    game.play([] {
        const auto& ids = Config::CONFIG().iapids;
        EXPECT_EQ(ids.size(), 89);
        EXPECT_EQ(std::set(ids.begin(), ids.end()).size(), 89);
        EXPECT_THAT(ids, testing::IsSupersetOf({"kvl_newpack5_sale", "kvl_starter_color_rubies_6",
                                                "kvl_specialoffer_8_new", "endless_offer_5"}));
    });
}

TEST(ConfigTest, ReadsWhatNoSourceMayHold) {
    TestGame game;
    // The file is put there before the first play. Its lines try a commented-out key, spaces
    // around key and value, an unknown key, an empty line, and a value with a second equals sign,
    // which must survive whole.
    game.device.files->put(platform::Root::INSTALL, "settings.txt",
                           "# googleid = not this\n  googleid = org.example.game \nunknown = 1\n\n"
                           "backendUrl = https://example.org/parse/?a=b\n");
    game.play([] {
        const BuildConfig& config = Config::CONFIG();
        EXPECT_EQ(config.googleid, "org.example.game");
        EXPECT_EQ(config.backendUrl, "https://example.org/parse/?a=b");
        EXPECT_EQ(config.gameid, "winterglow");
        EXPECT_EQ(config.adsProviderAppKey, "");
    });
}

}  // namespace
}  // namespace game

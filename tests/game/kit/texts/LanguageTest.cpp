/*
 * Checks how texts are looked up, filled in and chosen by language, with a small localization file
 * in place of the game's own. The file is put on the device before a test starts the game, because
 * the texts are read on the way to the first screen. Lookups go through game.play. Before loading,
 * a lookup gives a fixed notice, and code that needs real texts can leave a callback.
 */
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/texts/Language.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;

// The odd entries are there on purpose: a repeated identifier, of which the first counts, an item
// without an identifier, and no Dutch at all.
constexpr const char* TEXTS = R"(<localization>
    <textItem identifier="exit_game"><eng>Leave?</eng><ger>Gehen?</ger><ukr>Вийти?</ukr></textItem>
    <textItem identifier="exit_game"><eng>The first one counts</eng></textItem>
    <textItem identifier="level_num"><eng>[x] of [y], [x]</eng></textItem>
    <textItem><eng>Of nobody</eng></textItem>
</localization>)";

class LanguageTest : public testing::Test {
protected:
    LanguageTest() { putTexts(); }

    void putTexts() { game.device.files->put(platform::Root::INSTALL, "assets/localization.xml", TEXTS); }

    // Writing the data is what lets the choice outlast a relaunch.
    void setLanguage(int number) {
        game.play([&] {
            appData()->setCurrLangNum(number);
            appData()->write();
        });
    }

    std::string text(TextKey key, const std::optional<std::string>& x = {},
                     const std::optional<std::string>& y = {}) {
        return game.play([&] { return getText(key, x, y); });
    }

    TestGame game;
};

TEST_F(LanguageTest, FillsInWhatItIsGiven) {
    game.start();
    EXPECT_EQ(text("level_num"_text), "[x] of [y], [x]");
    EXPECT_EQ(text("level_num"_text, "3", "9"), "3 of 9, 3");
    // An empty string is a value and is filled in, while a value that is not given leaves its
    // placeholder standing.
    EXPECT_EQ(text("level_num"_text, ""), " of [y], ");
    // [x] is replaced before [y], so a [y] that came in with x is filled as well: "[y] of [y],
    // [y]" becomes "9 of 9, 9".
    EXPECT_EQ(text("level_num"_text, "[y]", "9"), "9 of 9, 9");
    EXPECT_EQ(text("exit_game"_text), "Leave?");
    // An unknown key shows itself, with each underscore turned into two dots. A known key that
    // lacks the language gives "no text" instead.
    EXPECT_EQ(text("booster_sale_desc"_text), "ERR: booster..sale..desc");
    EXPECT_EQ(text(TextKey::composed("")), "ERR: ");
    setLanguage(DUTCH);
    EXPECT_EQ(text("exit_game"_text), "no text");
    setLanguage(UKRAINIAN);
    EXPECT_EQ(text("exit_game"_text), "Вийти?");
}

TEST_F(LanguageTest, KnowsWhichTextsItHas) {
    game.start();
    game.play([] {
        EXPECT_TRUE(Language::isLocalizationExist("exit_game"_text));
        // Keys are case-sensitive, and the empty key must not find the item that has no
        // identifier.
        for (const char* key : {"Exit_game", "booster_sale_desc", ""})
            EXPECT_FALSE(Language::isLocalizationExist(TextKey::composed(key))) << key;
    });
}

TEST_F(LanguageTest, WhoNeedsTextsWaitsForThem) {
    std::vector<std::string> calls;
    game.launch();
    game.play([&] { Language::safeExecute(always([&] { calls.push_back(getText("exit_game")); })); });
    EXPECT_EQ(text("exit_game"_text), "NOT INITIALIZED");
    EXPECT_TRUE(calls.empty());
    // The waiting callback runs once, when the texts have arrived. One that is passed later runs
    // straight away.
    game.waitForFirstScreen();
    game.play([&] { Language::safeExecute(always([&] { calls.push_back("now"); })); });
    EXPECT_THAT(calls, ElementsAre("Leave?", "now"));
}

TEST_F(LanguageTest, ANewPlayerGetsTheDevicesLanguage) {
    // Only the first language counts, without its region: "de-AT" gives German, but "ru-RU" gives
    // English although German comes second. A one-letter code and an empty list must do no harm.
    const std::pair<std::vector<std::string>, std::string> cases[] = {{{"de-AT", "en"}, "Gehen?"},
                                                                      {{"ru-RU", "de"}, "Leave?"},
                                                                      {{"pl"}, "Leave?"},
                                                                      {{"u"}, "Leave?"},
                                                                      {{}, "Leave?"}};
    for (const auto& [languages, expected] : cases) {
        // Each case needs a new player, so this game hides the fixture's and gets its own texts
        // and languages before it starts.
        TestGame game;
        game.device.files->put(platform::Root::INSTALL, "assets/localization.xml", TEXTS);
        game.device.device->change().languages = languages;
        game.start();
        game.play([&] { EXPECT_EQ(getText("exit_game"), expected); });
    }
}

TEST_F(LanguageTest, TheChosenLanguageStays) {
    game.device.device->change().languages = {"de"};
    game.start();
    setLanguage(UKRAINIAN);
    game.wait(0.1);
    game.killAndLaunch();
    // The texts have to be there before the wait, since the relaunched game reads them during it.
    putTexts();
    game.waitForFirstScreen();
    EXPECT_EQ(text("exit_game"_text), "Вийти?");
}

}  // namespace
}  // namespace game

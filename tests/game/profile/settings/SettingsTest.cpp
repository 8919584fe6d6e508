/*
 * Drives the settings dialog as a player does, opened from the map's button, and checks what its
 * buttons change. openSettings wins three levels, enters the map and waits for the dialog; the
 * tests then tap and look at the texts, the saved data, the opened links or the dialogs left on
 * the map.
 */
#include "game/app/Config.h"
#include "game/kit/sound/SoundManager.h"
#include "game/profile/settings/NewSettingsDialog.h"
#include "platform/Http.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// A short wait leaves the dialog still arriving, which is how a test reaches the time before its
// buttons work.
void openSettings(MapTest& test, double seconds = 1) {
    playUpTo(3);
    test.enter();
    test.game->tap("settings");
    test.game.wait(seconds);
}

MAP_TEST(SettingsTest, EightTapsGoThroughAllLanguagesAndRewriteEverything) {
    // The order is that of the taps. The game starts in English, so the eighth tap comes full
    // circle.
    const std::pair<const char*, const char*> languages[] = {
        {"Deu", "Einstellungen"}, {"Fra", "Réglages"},     {"Spa", "Ajustes"},      {"Por", "Configurações"},
        {"Ita", "Impostazioni"},  {"Nld", "Instellingen"}, {"Ukr", "Налаштування"}, {"Eng", "Settings"}};
    openSettings(*this);
    for (const auto& [code, title] : languages) {
        game->tap("language");
        game.wait(0.2);
        EXPECT_TRUE(game->sees(code) && game->sees(title)) << code;
        // getText answers in the language just chosen, so a line that kept its old words would be
        // missed here.
        EXPECT_TRUE(game->sees(getText("contact_support_problem5_mail"))) << code;
    }
}

TEST(SettingsTest, TheChoicesOutliveTheProgram) {
    MapTest test;
    test.game.playThrough([&] {
        openSettings(test);
        // Music is tapped twice, off by the c1 button and on again by c2, so it ends unmuted.
        // Language and sound are tapped once, which gives German and silence.
        for (const char* button : {"language", "btn_sound_big_c1", "btn_music_big_c1", "btn_music_big_c2"}) {
            test.game->tap(button);
            test.game.wait(0.2);
        }
    });
    test.game.killAndLaunch();
    test.game.waitForFirstScreen();
    test.game.play([] {
        EXPECT_EQ(appData()->currLangNum(), GERMAN);
        EXPECT_TRUE(app()->snd->muted());
        EXPECT_FALSE(appData()->musMuted());
    });
}

MAP_TEST(SettingsTest, ButtonsWaitUntilAllAreThereButATapBesideThemCloses) {
    openSettings(*this, 0.3);
    // At 0.3 seconds this tap finds the button but must not change the language, while the tap
    // beside the dialog already closes it.
    game->tap("language");
    EXPECT_EQ(appData()->currLangNum(), ENGLISH);
    game->tap({60, 1400});
    game.wait(1);
    EXPECT_THAT(dialogs(), IsEmpty());
}

MAP_TEST(SettingsTest, PrivacyOpensThePolicyAlsoWithoutASettingsFile) {
    // Starts as true, so that false at the end shows it was switched off.
    appData()->availableToLogSteps = true;
    openSettings(*this);
    game->tap("Privacy");
    EXPECT_THAT(game.device.links->opened, ElementsAre("https://example.org/privacy-policy/"));
    EXPECT_FALSE(appData()->availableToLogSteps);
}

MAP_TEST(SettingsTest, DeletionTakesTheirPlace) {
    openSettings(*this);
    game->tap("Delete account");
    game.wait(1.5);
    // The deletion dialog replaces the settings instead of lying on top of them.
    EXPECT_FALSE(map()->isHaveDialogByClass<NewSettingsDialog>());
    EXPECT_TRUE(game->sees(getText("account_deletion_desc1")));
}

MAP_TEST(SettingsTest, ADoubleTapOnSupportOpensItOnce) {
    openSettings(*this);
    game->tap("Support");
    // No wait lies between the taps, so the second comes before the support dialog has settled.
    game->tap("Support");
    game.wait(1);
    EXPECT_THAT(dialogs(), ElementsAre("NewSettingsDialog", "ContactSupportDialog"));
}

MAP_TEST(SettingsTest, ATopicOfSupportBeginsAMailThatNamesThePlayer) {
    Config::CONFIG().paymentsPage = "https://example.org/pay";
    appData()->setPlayerIdCheat("abc123");
    openSettings(*this);
    // With no level being played, the mail still says "Level: 3", the same number as the highest
    // level done.
    appData()->levelNum = -1;
    game->tap("Support");
    game.wait(1);
    game->tap("Purchases");
    game.wait(1);

    ASSERT_EQ(game.device.links->opened.size(), 1u);
    const std::string& mail = game.device.links->opened[0];
    EXPECT_TRUE(
        mail.starts_with("mailto:help@example.org?subject=Support%20request%20winterglow%20-%20Purchases&"));
    for (const char* lines : {"https://example.org/pay.\r\nGoogle Order Number:\r\n",
                              "Player ID: abc123\r\nLevel: 3\r\nMaxDoneLevel: 3\r\nLocation: S"})
        EXPECT_THAT(mail, HasSubstr(platform::encodeForUrl(lines)));
    // Choosing a topic closes the support dialog and returns to the settings.
    EXPECT_THAT(dialogs(), ElementsAre("NewSettingsDialog"));
}

}  // namespace
}  // namespace game

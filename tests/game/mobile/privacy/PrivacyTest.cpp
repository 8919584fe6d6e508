/*
 * Checks that the privacy notice comes back until the player agrees, and that sessions, adverts
 * and the social network wait for that. The tests launch the game, restart it or send it to the
 * background on a simulated device, then read the open dialogs. What must outlast a restart has to
 * be on the device's disk, since killing the game loses its memory.
 */
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

// Each test begins with a player who has not agreed. The flag is cleared in the constructor, ahead
// of the first launch.
class PrivacyTest : public testing::Test {
protected:
    PrivacyTest() { game.hasAcceptedPolicy = false; }

    void startAgain() {
        game.killAndLaunch();
        game.waitForFirstScreen();
    }
    std::vector<std::string> openDialogs() {
        // The notice needs a moment to come, so an empty list means that it stayed away and not
        // that it was looked for too soon.
        game.wait(2);
        return game.dialogs();
    }
    /// The server hears of sessions, and adverts and the social network begin, only with the player's
    /// consent.
    void expectSessions(int count) {
        game.play([&] {
            // Adds the sessions still held on the device to those the server has stored, so the
            // sum is the same before and after a sync. A session counted on both sides would make
            // it too high.
            int sessions = appData()->offlineSessionsCount;
            for (const Value& player : game.device.backend->rows("Player"))
                sessions += player["sessionsCount"].integer();
            EXPECT_EQ(sessions, count);
            EXPECT_EQ(QZMobileUtils::isPPAccepted(), count > 0);
            EXPECT_EQ(app()->fbManager != nullptr, count > 0);
            EXPECT_EQ(app()->ads->isBannerShown, count > 0);
        });
    }

    TestGame game;
};

TEST_F(PrivacyTest, IsAskedForUntilThePlayerAgrees) {
    game.start();
    EXPECT_THAT(openDialogs(), ElementsAre("PrivacyPolicyDialog"));
    expectSessions(0);
    // The first start ended without an answer and adds no session, so the count after agreeing is
    // 1 and not 2.
    startAgain();
    game.acceptPolicy();
    EXPECT_THAT(openDialogs(), IsEmpty());
    expectSessions(1);
    EXPECT_THAT(game.device.telemetry->events("attribution"), IsSupersetOf({"pp_shown", "pp_action"}));

    startAgain();
    EXPECT_THAT(openDialogs(), IsEmpty());
    expectSessions(2);  // although it syncs at the start, and again when the curtain opens
}

TEST_F(PrivacyTest, OnlyAgreeingEndsTheNotice) {
    // Both pages have to be in the installed settings before the launch, as the taps below open
    // them.
    game.device.files->put(
        platform::Root::INSTALL, "settings.json",
        R"({"termsPage": "https://example.org/t", "privacyPolicyPage": "https://example.org/p"})");
    const auto pressBack = [this] { game.play([this] { game.device.app->keyDown.dispatch({27}); }); };
    game.launch();
    game.wait(0.05);
    game.goAway(1);  // a return asks as well, here before there is a screen
    game.waitForFirstScreen();
    game.wait(2);
    game->tap("Terms of Service");
    game.goAway(1);
    game->tap("Privacy Policy");
    pressBack();
    EXPECT_THAT(game.device.links->opened, ElementsAre("https://example.org/t", "https://example.org/p"));
    // One notice is left after two returns, two links and the Back key: none of them closed it or
    // laid a second one on top.
    EXPECT_THAT(openDialogs(), ElementsAre("PrivacyPolicyDialog"));

    game.acceptPolicy();
    pressBack();
    // The same key asks about leaving once the notice is gone.
    EXPECT_THAT(openDialogs(), ElementsAre("AndroidExitDialog"));
}

TEST_F(PrivacyTest, ATapOnPlayIsNoConsent) {
    constexpr Point PLAY{768, 1294};
    // On a slow device the menu is open before the notice comes, and drops past the finger.
    for (int frames = 0; frames < 30; ++frames) {
        game.killAndLaunch();
        while (game->tree().find("StartUp_") != std::string::npos) game.wait(1.0 / 60);
        game.wait(1.0 / 60);
        // While background work is held the notice can't come, and the menu stands open for the
        // first tap. Releasing it lets the notice drop before the second.
        core::Hold slowness = game.device.time->holdBackgroundWork();
        game.wait(3);
        game->tap(PLAY);
        slowness.release();
        game.wait(frames / 60.0);
        game->tap(PLAY);
        // Ends at the first offset that fails and names it.
        ASSERT_THAT(openDialogs(), ElementsAre("PrivacyPolicyDialog")) << frames;
    }
}

TEST_F(PrivacyTest, IsAskedForOnAMenuWhoseFilesAreBroken) {
    game.device.files->put(platform::Root::INSTALL, "assets/mainMenu2022.json", "{");
    game.launch();
    game.wait(5);
    EXPECT_THAT(openDialogs(), ElementsAre("PrivacyPolicyDialog"));
    // The broken file must also be reported, not just survived.
    EXPECT_THAT(game.takeErrors(), testing::Not(IsEmpty()));
}

TEST_F(PrivacyTest, AnAcceptanceThatTheDiskRefusedIsSavedLater) {
    game.start();
    game.wait(2);
    // The disk has to refuse before the player agrees, so that the first attempt to save fails.
    game.device.files->isReadOnly = true;
    game.acceptPolicy();
    game.wait(0.1);
    EXPECT_THAT(game.takeErrors(), Contains(testing::HasSubstr("can't be written")));
    game.device.files->isReadOnly = false;
    // Going away gives the game an occasion to save again. It must come before the restart, which
    // can only know what reached the disk.
    game.goAway(1);
    startAgain();
    EXPECT_THAT(openDialogs(), IsEmpty());
}

TEST_F(PrivacyTest, SpeaksTheDevicesLanguage) {
    game.start();  // from now on the game speaks English
    // The notice follows the device and not the language the game has already taken. "de-AT" gets
    // the German texts despite its region, and Polish falls back to English.
    const struct {
        const char* device;
        std::vector<std::string> texts;
    } languages[] = {{"de-AT",
                      {"Durch Tippen auf \"Zustimmen\" akzeptierst du die", "und bestätigst, dass du die",
                       "Datenschutzerklärung", "gelesen hast."}},
                     {"uk-UA", {"Натискаючи «Погоджуюсь», ви приймаєте", "Погоджуюсь"}},
                     {"pl-PL", {"Notice", "and confirm that you have read the"}}};
    for (const auto& [device, texts] : languages) {
        game.device.device->change().languages = {device};
        startAgain();
        game.wait(2);
        EXPECT_THAT(game->texts(), IsSupersetOf(texts));
    }
}

}  // namespace
}  // namespace game

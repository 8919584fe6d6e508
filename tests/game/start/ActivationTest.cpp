/*
 * Sends the game away and brings it back, by single device signals, by whole absences and by
 * adverts, and checks what comes through: the mute setting, the session count, the played time,
 * delayed calls and the pause of a level. The background and an advert are two separate reasons to
 * stand still, and the game runs again only when both have ended. The fixture starts the game
 * before each test, and the tests read and change the game's own state inside game.play.
 */
#include <gtest/gtest.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/device/DeactivationManager.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/BareBoard.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

constexpr double MINUTE = 60;

class ActivationTest : public testing::Test {
protected:
    ActivationTest() { game.start(); }

    /// What the saved state holds now.
    template <typename T>
    T saved(T AppData::*field) {
        // The value is returned as a copy, so a test can keep it and compare it after the game has
        // moved on.
        return game.play([&] { return appData()->*field; });
    }

    TestGame game;
};

/// Devices tell of focus and background in either order, and the player's choice outlives both.
TEST_F(ActivationTest, MusicComesBackAsItWas) {
    platform::FakeApp* device = game.device.app;
    // Both settings are needed: a return that simply unmuted the music would pass with false
    // alone.
    for (const bool isMuted : {false, true})
        for (const bool isFocusFirst : {true, false}) {
            game.play([&] { app()->mus->setMuted(isMuted); });
            game.play([&] { isFocusFirst ? device->loseFocus() : device->enterBackground(); });
            game.play([&] { isFocusFirst ? device->enterBackground() : device->loseFocus(); });
            game.play([] { EXPECT_TRUE(app()->mus->muted()); });
            // The way back mirrors the way out. With focus first the order is lose focus, enter
            // background, enter foreground, gain focus.
            game.play([&] { isFocusFirst ? device->enterForeground() : device->gainFocus(); });
            game.play([&] { isFocusFirst ? device->gainFocus() : device->enterForeground(); });
            game.wait(3);
            game.play([&] {
                EXPECT_EQ(app()->mus->muted(), isMuted)
                    << (isFocusFirst ? "focus first" : "background first");
            });
        }
}

TEST_F(ActivationTest, FiveMinutesAwayBeginANewSession) {
    EXPECT_EQ(saved(&AppData::savedSessionsCount), 1);
    // 299 seconds away keep the session, and exactly 300 begin the second one, so the limit itself
    // already counts as long enough.
    game.goAway(5 * MINUTE - 1);
    EXPECT_EQ(saved(&AppData::savedSessionsCount), 1);
    game.goAway(5 * MINUTE);
    EXPECT_EQ(saved(&AppData::savedSessionsCount), 2);
}

TEST_F(ActivationTest, CountsTheTimeThatWasPlayed) {
    const double before = saved(&AppData::offlineSessionsLengthMs);
    game.wait(10);
    game.goAway(100);
    game.wait(10);
    game.goAway(0);
    // Twice 10 seconds of play make 20000 ms. If the 100 seconds away were counted too, the
    // difference would be near 120000.
    EXPECT_NEAR(saved(&AppData::offlineSessionsLengthMs) - before, 20'000, 2'000);

    // A clock that is set back takes nothing away.
    const double played = saved(&AppData::offlineSessionsLengthMs);
    // The clock falls back by 1e9 ms, more than eleven days, so the time since the last return
    // comes out negative. The total must then stay exactly as it was, hence no tolerance below.
    game.device.time->setNow(game.device.time->now() - 1e9);
    game.goAway(0);
    EXPECT_EQ(saved(&AppData::offlineSessionsLengthMs), played);
}

TEST_F(ActivationTest, AfterAnAdvertThatSwallowsTheReturnPlayIsCountedOnce) {
    const auto comeBack = [&] { game.device.app->enterForeground(); };
    const auto endAdvert = [] { app()->deactivateManager->activateByAds(); };
    for (const bool isBackFirst : {true, false}) {
        game.wait(10);
        game.play([&] {
            // Both reasons to be away are set in one step, before either of them ends.
            game.device.app->enterBackground();
            app()->deactivateManager->deactivateByAds();
        });
        const double played = saved(&AppData::offlineSessionsLengthMs);
        game.play([&] { isBackFirst ? comeBack() : endAdvert(); });
        game.wait(30);
        game.play([&] { isBackFirst ? endAdvert() : comeBack(); });
        game.wait(5);
        game.goAway(0);
        // The 30 seconds lie between the two returns, while one reason still holds, so only the
        // last 5 count in either order. The 10 seconds before the advert are already part of
        // played.
        EXPECT_NEAR(saved(&AppData::offlineSessionsLengthMs) - played, 5'000, 1'000) << isBackFirst;
    }
}

TEST_F(ActivationTest, NothingMovesWhileTheGameIsAway) {
    int calls = 0;
    game.play([&] { globalClock()->delayCall(always([&] { ++calls; }), 10); });
    game.goAway(MINUTE);
    // The call is due after 10 seconds of play. The minute away adds nothing, so it is still
    // waiting after 9 seconds and comes once by the eleventh.
    game.wait(9);
    EXPECT_EQ(calls, 0);
    game.wait(2);
    EXPECT_EQ(calls, 1);
}

TEST_F(ActivationTest, PausesTheLevelOnReturn) {
    std::string pausedBy;
    game.play([&] {
        startBareBoard()->pauseAskedEvent.addListener(
            always([&](Object*, const std::string& source) { pausedBy = source; }));
    });
    game.goAway(1);
    EXPECT_EQ(pausedBy, "android_activate");
    // The listener writes to a local string, and the fixture's game outlives the test body, so the
    // location is destroyed while that string still exists.
    game.play(GameLocation::destroyInstance);
}

TEST_F(ActivationTest, OnlyTheEndOfAnAdvertEndsItsPause) {
    int returns = 0;
    game.play([&] {
        app()->onActivatedEvent.addListener(always([&] { ++returns; }));
        app()->deactivateManager->deactivateByAds();
    });
    // Ten minutes are twice what begins a new session, yet during an advert neither the activation
    // event nor the session count moves.
    game.goAway(10 * MINUTE);
    EXPECT_EQ(returns, 0);
    EXPECT_EQ(saved(&AppData::savedSessionsCount), 1);
    game.play([] {
        DeactivationManager* pause = app()->deactivateManager;
        EXPECT_FALSE(global<Display>()->isRunning());
        pause->activateByAds();
        EXPECT_TRUE(global<Display>()->isRunning());
    });
    game.wait(1);
    game.play([] { EXPECT_FALSE(app()->mus->muted()); });
}

TEST_F(ActivationTest, AnAdvertMayBeginInTheBackground) {
    game.play([] {
        DeactivationManager* pause = app()->deactivateManager;
        EXPECT_TRUE(pause->deactivate());
        // A second call reports false, as the game is already inactive.
        EXPECT_FALSE(pause->deactivate());
        pause->deactivateByAds();
        // This ends the background only. The advert still holds the display until its own end is
        // told.
        pause->activate();
        EXPECT_FALSE(global<Display>()->isRunning());
        pause->activateByAds();
        EXPECT_TRUE(global<Display>()->isRunning());
    });
}

}  // namespace
}  // namespace game

/*
 * Plays a track and an event's music in a whole game, then takes the game away by lost focus,
 * background or advert and checks what sounds afterwards. Music has to stop at once and come back
 * by itself, but only after a short delay. Several tests therefore act within that delay, where a
 * pending return could clash with a new pause, a mute or another track.
 */
#include <gmock/gmock.h>

#include "game/app/Application.h"
#include "game/kit/device/DeactivationManager.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/names/Sounds.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

constexpr const char* TRACK = "assets_android_only/ogg/GamePlayS.ogg";
constexpr const char* EVENT = "event/tune.mp3";

/// What a player hears when the game goes away and comes back.
class PauseTest : public testing::Test {
protected:
    PauseTest() {
        game.start();
        game.wait(1);
        game.play([] {
            app()->mus->playLoop(GamePlayS);
            AllPlatformMusicManager::getInstance()->playLoop(EVENT);
        });
        // Both fades are over by now, so each test begins with both files at full volume.
        game.wait(3);
    }

    /// "f" and "F": the focus is lost and gained. "b" and "B": the game goes to the background and comes
    /// back.
    void happen(char event) {
        platform::FakeApp* app = game.device.app;
        game.play([&] {
            if (event == 'f') app->loseFocus();
            if (event == 'F') app->gainFocus();
            if (event == 'b') app->enterBackground();
            if (event == 'B') app->enterForeground();
        });
    }
    void happen(std::string_view events) {
        for (const char event : events) happen(event);
    }

    // The track's player comes first and the event's second, and an empty name means that the
    // player is silent.
    std::vector<std::string> music() const {
        std::vector<std::string> files;
        for (const auto& player : game.device.audio->musicPlayers) files.push_back(player->file);
        return files;
    }
    double volume(int player) const { return game.device.audio->musicPlayers[player]->volume; }

    TestGame game;
};

using testing::Each;
using testing::ElementsAre;

TEST_F(PauseTest, MusicEndsAtOnceAndComesBackInWhateverOrderTheDeviceTells) {
    ASSERT_THAT(music(), ElementsAre(TRACK, EVENT));
    // Focus and background may be reported in either order, both on leaving and on coming back,
    // and the last case has no change of focus at all.
    for (const auto& [leave, comeBack] :
         {std::pair{"fb", "BF"}, {"fb", "FB"}, {"bf", "BF"}, {"bf", "FB"}, {"b", "B"}}) {
        SCOPED_TRACE(std::string(leave) + comeBack);
        happen(leave);
        EXPECT_THAT(music(), Each(""));
        // Only the device's clock moves, without game.wait. The silence must not depend on the
        // game running on.
        game.device.time->advance(60'000);
        EXPECT_THAT(music(), Each(""));
        happen(comeBack);
        game.wait(5);
        EXPECT_THAT(music(), ElementsAre(TRACK, EVENT));
        EXPECT_EQ(volume(0), 0.5);
        EXPECT_EQ(volume(1), 0.5);
    }
}

TEST_F(PauseTest, MusicComesBackAfterTwoPausesInARow) {
    // The second pause comes 0.3 s after the return, before the music is back. It must neither
    // lose the music nor leave it off for good.
    game.goAway(10);
    game.wait(0.3);
    game.goAway(10);
    game.wait(5);
    EXPECT_THAT(music(), ElementsAre(TRACK, EVENT));
}

TEST_F(PauseTest, MusicStaysMutedWhenThePlayerWantsItSo) {
    game.play([] {
        app()->mus->setMuted(true);
        AllPlatformMusicManager::getInstance()->setMuted(true);
    });
    game.wait(2);
    game.goAway(10);
    game.wait(5);
    EXPECT_THAT(music(), Each(""));
}

TEST_F(PauseTest, MusicThatIsSwitchedOffRightAfterComingBackStaysOff) {
    // The return of the music is still pending when the player mutes it, and must not undo that
    // choice.
    game.goAway(10);
    game.wait(0.3);
    game.play([] {
        MusicManager* music = app()->mus;
        music->setMuted(!music->muted());
        AllPlatformMusicManager::getInstance()->setMuted(music->muted());
    });
    game.wait(5);
    EXPECT_THAT(music(), Each(""));
}

TEST_F(PauseTest, TheTrackWaitsForThePlayerToWakeUp) {
    game.goAway(10);
    game.play([] { app()->mus->playLoop(MenuS); });
    // The track is still silent after 0.7 s and plays by 0.9 s. It is the one asked for during the
    // delay, not the one that played before the pause.
    game.wait(0.7);
    EXPECT_EQ(music()[0], "");
    game.wait(0.2);
    EXPECT_EQ(music()[0], "assets_android_only/ogg/MenuS.ogg");
}

TEST_F(PauseTest, EffectsGoOnWhereAnAdvertStoppedThem) {
    game.play([] { playSound(BombS); });
    game.wait(0.5);
    game.play([] { app()->deactivateManager->deactivateByAds(); });
    EXPECT_TRUE(game.device.audio->playing().empty());
    EXPECT_THAT(music(), Each(""));
    game.device.time->advance(30'000);
    // Coming back from the background must not end the pause that the advert began.
    game.goAway(1);
    EXPECT_THAT(music(), Each("")) << "The advert is still there";
    game.play([] { app()->deactivateManager->activateByAds(); });
    // The effect is back at once, at the 500 ms it had reached, however long the advert took. The
    // music needs the wait below.
    ASSERT_EQ(game.device.audio->playing().size(), 1);
    EXPECT_NEAR(game.device.audio->playing()[0].from, 500, 1);
    game.wait(5);
    EXPECT_THAT(music(), ElementsAre(TRACK, EVENT));
}

}  // namespace
}  // namespace game

/*
 * Checks how looped music fades, changes, mutes and returns, by reading the file and volume that
 * the fake players hold at chosen moments. The game's tracks and an event's music run through
 * separate managers with a player each, so they can sound together. A full fade takes 1 s unless a
 * test passes another time, and music is never louder than 0.5. The last two tests cover a device
 * without music players, where tracks are played as sound effects.
 */
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/AllPlatformNativePlayer.h"
#include "game/kit/sound/AlternativeDroidAudioIntruder.h"
#include "game/kit/sound/MusicManager.h"
#include "tests/game/kit/sound/SoundTest.h"

namespace game {
namespace {

constexpr const char* MENU = "assets_android_only/ogg/MenuS.ogg";
constexpr const char* LEVEL = "assets_android_only/ogg/GamePlayS.ogg";

class MusicManagerTest : public SoundTest {
protected:
    // Each test calls this itself, so that it can change the device first. The order of the two
    // calls decides the indices: the tracks get player 0, the event files player 1. Without music
    // players both pointers stay null.
    void initialise() {
        AlternativeDroidAudioIntruder::initialise();
        AllPlatformNativePlayer::initMediaPlayer();
        if (!device.audio->hasMusicPlayers) return;
        tracks = device.audio->musicPlayers.at(0);
        files = device.audio->musicPlayers.at(1);
    }
    void expect(const platform::FakeMusicPlayer* player, const std::string& file, double volume) {
        EXPECT_EQ(player->file, file);
        // A fade moves in frames: 0.5 over 60 frames is about 0.008 each, so 0.02 allows for two
        // frames.
        EXPECT_NEAR(player->volume, volume, 0.02);
    }

    Ref<MusicManager> music = make<MusicManager>();
    platform::FakeMusicPlayer *tracks = nullptr, *files = nullptr;
};

TEST_F(MusicManagerTest, FadesFromOneTrackToTheNext) {
    initialise();
    music->playLoop(MenuS);
    expect(tracks, MENU, 0);
    wait(0.5);
    expect(tracks, MENU, 0.25);
    wait(0.6);
    expect(tracks, MENU, 0.5);

    music->playLoop(GamePlayS, 0.5);
    wait(0.25);
    expect(tracks, MENU, 0.25);
    // Asking for the old track halfway does not turn the fade round. MENU still goes out, and
    // LEVEL starts from silence once the 0.5 s are over.
    music->playLoop(MenuS, 0.5);
    wait(0.27);
    expect(tracks, LEVEL, 0);
    wait(0.5);
    expect(tracks, LEVEL, 0.5);
}

TEST_F(MusicManagerTest, ForgetsWhatIsStopped) {
    initialise();
    music->playLoop(MenuS);
    wait(2);
    music->playLoop({});
    wait(1.1);
    expect(tracks, "", 0);
    music->playLoop(MenuS);
    wait(2);
    music->stopCurrentMusic();
    wait(0.5);
    expect(tracks, MENU, 0.25);
    // A stopped track is forgotten at once, though it is still fading at 0.25. The same track
    // therefore counts as new and starts again from 0.
    music->playLoop(MenuS);
    expect(tracks, MENU, 0);
    wait(1.1);
    expect(tracks, MENU, 0.5);
}

TEST_F(MusicManagerTest, MakesRoomForASound) {
    initialise();
    music->playLoop(MenuS);
    wait(2);
    music->fadeOut();
    EXPECT_EQ(tracks->volume, 0.4);
    music->fadeIn();
    EXPECT_EQ(tracks->volume, 0.5);
    music->setVolume(1);
    EXPECT_EQ(tracks->volume, 0.5) << "Music is never louder";
}

TEST_F(MusicManagerTest, PlaysAfterMutingWhatTheScreenAskedForLast) {
    initialise();
    music->playLoop(MenuS);
    wait(2);
    music->playLoop(GamePlayS);
    wait(0.5);
    // The mute arrives while MENU is making way for LEVEL. LEVEL must not start when that fade
    // ends, yet it is the one to come back.
    music->setMuted(true);
    wait(1.1);
    EXPECT_FALSE(music->isPlaying());
    music->setMuted(false);
    expect(tracks, LEVEL, 0);

    music->setMuted(true);
    // A request made while muted is silent but remembered, and replaces LEVEL.
    music->playLoop(MenuS);
    wait(2);
    EXPECT_FALSE(music->isPlaying());
    music->setMuted(false);
    wait(1.1);
    expect(tracks, MENU, 0.5);
}

TEST_F(MusicManagerTest, StaysSilentWhenMutedOnTheWayFromATrackThatCouldNotPlay) {
    initialise();
    // The file is missing for the first request only, so the second one sets out from a track that
    // never played.
    tracks->isFileMissing = true;
    music->playLoop(MenuS);
    tracks->isFileMissing = false;
    music->playLoop(GamePlayS);
    wait(0.5);
    music->setMuted(true);
    wait(2);
    EXPECT_FALSE(music->isPlaying());
    music->setMuted(false);
    expect(tracks, LEVEL, 0);
}

TEST_F(MusicManagerTest, AnEventsMusicFadesInWhileTheTrackFadesOut) {
    initialise();
    auto* events = AllPlatformMusicManager::getInstance();
    music->playLoop(MenuS);
    wait(2);
    const std::string file = join(device.files->storageUrl(), "event/tune.mp3");
    music->stopCurrentMusic();
    events->playLoop(file);
    wait(0.5);
    expect(tracks, MENU, 0.25);
    expect(files, "event/tune.mp3", 0.25);
    wait(0.6);
    expect(tracks, "", 0);
    expect(files, "event/tune.mp3", 0.5);

    // Stopping another file must not forget this one, or the unmuting below would bring nothing
    // back.
    events->stop("another");
    events->setMuted(true);
    wait(1.1);
    expect(files, "", 0);
    events->setMuted(false);
    expect(files, "event/tune.mp3", 0);
    wait(1);
    events->stop(file);
    wait(1.1);
    EXPECT_FALSE(events->isPlaying());
}

TEST_F(MusicManagerTest, TriesAFileAgainThatWasMissing) {
    initialise();
    auto* events = AllPlatformMusicManager::getInstance();
    files->isFileMissing = true;
    events->playLoop("event/tune.mp3");
    EXPECT_FALSE(events->isPlaying());
    files->isFileMissing = false;
    // A failed start must not count as playing, or this repeated request would be ignored.
    events->playLoop("event/tune.mp3");
    EXPECT_TRUE(events->isPlaying());
}

TEST_F(MusicManagerTest, PlaysTracksAsEffectsWhereTheDeviceHasNoPlayer) {
    device.audio->hasMusicPlayers = false;
    // A minute outlasts the test, so an empty list below means that the track was muted and not
    // that it ended.
    device.audio->soundLength = 60'000;
    device.files->put(platform::Root::INSTALL, MENU, "");
    initialise();
    EXPECT_FALSE(AlternativeDroidAudioIntruder::isMusicAvailable());
    music->playLoop(MenuS);
    wait(2);
    ASSERT_THAT(heard(), testing::ElementsAre(MENU));
    EXPECT_EQ(device.audio->playing()[0].volume, 0.5);
    music->setMuted(true);
    wait(1.1);
    EXPECT_THAT(heard(), testing::IsEmpty());
    AllPlatformMusicManager::getInstance()->playLoop("event/tune.mp3");
    EXPECT_THAT(heard(), testing::IsEmpty());
}

TEST_F(MusicManagerTest, ATrackAsAnEffectFadesInAgainUnlessItIsOnItsWayOut) {
    device.audio->hasMusicPlayers = false;
    device.audio->soundLength = 2000;
    for (const char* file : {MENU, LEVEL}) device.files->put(platform::Root::INSTALL, file, "");
    initialise();
    music->playLoop(MenuS);
    // One start lasts 4 s, twice the 2000 ms. At 3.9 s the count is still 1, and at 4.5 s the
    // second start is halfway through its fade, at 0.25.
    wait(3.9);
    EXPECT_EQ(device.audio->started[MENU], 1);
    wait(0.6);
    ASSERT_THAT(heard(), testing::ElementsAre(MENU));
    EXPECT_NEAR(device.audio->playing()[0].volume, 0.25, 0.02);

    // Each of these fades is under way when the track ends.
    wait(3);
    // The fade runs from 7.5 to 8.5 s and MENU ends at 8 s. It must not start a third time. LEVEL
    // then ends at about 12.5 s, within the fade of the muting.
    music->playLoop(GamePlayS);
    wait(1.1);
    EXPECT_EQ(device.audio->started[MENU], 2);
    EXPECT_THAT(heard(), testing::ElementsAre(LEVEL));
    wait(3.4);
    music->setMuted(true);
    wait(1.1);
    EXPECT_THAT(heard(), testing::IsEmpty());
    EXPECT_FALSE(music->isPlaying());
}

}  // namespace
}  // namespace game

/*
 * Checks how an event's own sounds and music are repeated, stopped and dropped when their owner
 * goes. The fixture puts one file on the fake device and loads it through the assets, under the
 * path that its path provider builds. The tests then move the clock and count the starts on the
 * fake audio device.
 */
#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/AllPlatformNativePlayer.h"
#include "game/kit/sound/ExternalSoundManager.h"
#include "game/kit/sound/SoundManager.h"
#include "tests/game/kit/sound/SoundTest.h"

namespace game {
namespace {

class EventFolder : public Object, public IFilePathProvider {
public:
    std::string getLocalPath(std::string_view id) const override {
        return join(global<platform::Files>()->storageUrl(), "event/", id, ".mp3");
    }
};

class ExternalSoundManagerTest : public SoundTest {
protected:
    ExternalSoundManagerTest() {
        app()->snd = make<SoundManager>();
        // The path has to match what EventFolder builds for "welcome", and the file must be there
        // before it is queued and loaded.
        device.files->put(platform::Root::STORAGE, "event/welcome.mp3", "a sound");
        assets->enqueue(join(device.files->storageUrl(), "event/welcome.mp3"));
        assets->load({});
        wait(0.1);
        sounds = make<ExternalSoundManager>(assets.get(), make<EventFolder>());
    }
    ~ExternalSoundManagerTest() override { sounds->dispose(); }

    int plays() { return device.audio->started["welcome"]; }

    Ref<AssetManager> assets = make<AssetManager>();
    Ref<ExternalSoundManager> sounds;
};

TEST_F(ExternalSoundManagerTest, RepeatsASoundAsOftenAsAsked) {
    sounds->playSoundById("missing", 3);
    sounds->playSoundById("welcome", 3);
    wait(2.5);
    EXPECT_EQ(plays(), 3);
    wait(2);
    EXPECT_EQ(plays(), 3);
    EXPECT_THAT(heard(), testing::IsEmpty());
}

TEST_F(ExternalSoundManagerTest, RepeatsASoundUntilItIsStoppedOrTheOwnerGoes) {
    sounds->playSoundById("welcome", IExternalSoundManager::UNTIL_STOPPED);
    // A sound lasts 1 s here, so starts at 0, 1, 2 and 3 s make four.
    wait(3.5);
    EXPECT_EQ(plays(), 4);
    sounds->stopSound("welcome");
    wait(2);
    EXPECT_EQ(plays(), 4);

    sounds->playSoundById("welcome", IExternalSoundManager::UNTIL_STOPPED);
    wait(0.5);
    assets->purge();
    wait(1);
    sounds->dispose();
    // The sixth start came after the purge. Disposing lets it ring out but allows no further
    // repeat, not even a new request.
    EXPECT_THAT(heard(), testing::ElementsAre("welcome"));
    wait(2);
    sounds->playSoundById("welcome");
    EXPECT_EQ(plays(), 6);
}

TEST_F(ExternalSoundManagerTest, PlaysMusicFilesOfItsEvent) {
    AllPlatformNativePlayer::initMediaPlayer();
    // No other player is initialised here, so this one is the first.
    const auto player = device.audio->musicPlayers.at(0);
    sounds->playMusic("");
    EXPECT_EQ(player->file, "");
    sounds->playMusic("sounds/tune", 0.5);
    EXPECT_EQ(player->file, "event/sounds/tune.mp3");
    wait(0.6);
    EXPECT_EQ(player->volume, 0.5);
    sounds->stopMusic("sounds/another");
    sounds->stopMusic("sounds/tune");
    wait(1.1);
    EXPECT_EQ(player->file, "");
}

}  // namespace
}  // namespace game

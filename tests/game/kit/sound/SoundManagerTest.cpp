/*
 * Follows sound effects from start to end on the fake device, both those named by a class and
 * those an event brings under an id. The fixture writes the two completion signals into one list,
 * so the tests can check the order across both kinds. Sounds last 1 s unless a test changes that.
 * An end is told only for sounds that ran out, not for stopped, muted or refused ones.
 */
#include "game/kit/sound/SoundManager.h"
#include "tests/game/kit/sound/SoundTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SoundManagerTest : public SoundTest {
protected:
    SoundManagerTest() {
        sounds->soundCompletedWithClass.addListener(
            always([this](Object*, SoundClass sound) { completed.emplace_back(sound.name); }));
        sounds->soundCompletedWithId.addListener(
            always([this](Object*, const std::string& id) { completed.push_back(id); }));
    }

    void playAnEvents(const char* id) { sounds->playSoundInstance(device.audio->newSound(id, ""), id); }

    Ref<SoundManager> sounds = make<SoundManager>();
    std::vector<std::string> completed;
};

TEST_F(SoundManagerTest, TellsTheEndOfEverySoundThatWasNotStopped) {
    sounds->playSound(ClickS);
    playAnEvents("welcome");
    wait(0.5);
    sounds->playSound(ClickS);
    sounds->playSound(BombS);
    // Of two equal sounds the older one is stopped. The ClickS begun at 0.5 s therefore ends with
    // BombS at 1.5 s, and the first one never reports an end.
    sounds->stopSound(ClickS);
    EXPECT_THAT(heard(), ElementsAre("welcome", "ClickS", "BombS")) << "The first one went";
    wait(0.6);
    EXPECT_THAT(completed, ElementsAre("welcome"));
    wait(0.5);
    EXPECT_THAT(completed, ElementsAre("welcome", "ClickS", "BombS"));

    playAnEvents("welcome");
    sounds->stopSoundById("another");
    EXPECT_THAT(heard(), ElementsAre("welcome"));
    sounds->stopSoundById("welcome");
    EXPECT_THAT(heard(), IsEmpty());
}

TEST_F(SoundManagerTest, GoesOnAfterAPauseWhereEachSoundWas) {
    sounds->setVolume(0.8);
    sounds->playSound(BombS, 0, 0.3);
    wait(0.25);
    playAnEvents("welcome");
    wait(0.25);
    sounds->onDeActivate();
    EXPECT_THAT(heard(), IsEmpty());
    // Time spent in the pause counts neither towards an end nor towards the position to go on
    // from.
    device.time->advance(60'000);
    EXPECT_THAT(completed, IsEmpty());

    sounds->onActivate();
    const auto playing = device.audio->playing();
    ASSERT_THAT(heard(), ElementsAre("BombS", "welcome"));
    EXPECT_NEAR(playing[0].from, 500, 1);
    EXPECT_NEAR(playing[1].from, 250, 1);
    // After the pause BombS has the manager's volume of 0.8, not the 0.3 it was started with.
    EXPECT_EQ(playing[0].volume, 0.8);
    // BombS had 0.5 s left and "welcome" 0.75 s, so just one of them ends here.
    wait(0.55);
    EXPECT_THAT(completed, ElementsAre("BombS"));
    sounds->onActivate();
    EXPECT_THAT(heard(), ElementsAre("welcome")) << "Nothing goes on twice";
}

TEST_F(SoundManagerTest, IsSilentWhenMuted) {
    sounds->playSound(BombS);
    // Muting drops the running sound for good: it neither returns nor reports an end.
    sounds->setMuted(true);
    sounds->playSound(ClickS);
    playAnEvents("welcome");
    EXPECT_THAT(heard(), IsEmpty());
    sounds->setMuted(false);
    wait(2);
    EXPECT_THAT(completed, IsEmpty());

    sounds->playSound(BombS);
    sounds->onDeActivate();
    sounds->setMuted(true);
    sounds->onActivate();
    EXPECT_THAT(heard(), IsEmpty());
}

TEST_F(SoundManagerTest, FadesOutWithinASecondAndStillTellsTheEnd) {
    device.audio->soundLength = 2000;
    // With nothing playing this has no effect, and it must not carry over to the sound started
    // next.
    sounds->fadeOutSound(BombS);
    sounds->playSound(BombS, 0, 0.6);
    sounds->fadeOutSound(BombS);
    wait(0.5);
    EXPECT_NEAR(device.audio->playing().at(0).volume, 0.3, 0.02);
    wait(0.6);
    // The sound runs on at volume 0 until its 2 s are over, which is why its end is still told.
    EXPECT_EQ(device.audio->playing().at(0).volume, 0);
    wait(1);
    EXPECT_THAT(completed, ElementsAre("BombS"));
}

TEST_F(SoundManagerTest, LosesASoundSilentlyWhenAllVoicesAreTaken) {
    device.audio->voices = 1;
    sounds->playSound(BombS);
    sounds->playSound(ClickS);
    wait(2);
    EXPECT_THAT(completed, ElementsAre("BombS"));
}

}  // namespace
}  // namespace game

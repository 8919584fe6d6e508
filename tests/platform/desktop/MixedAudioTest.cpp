/*
 * Plays effects and music through MixedAudio without a sound device. mix() pulls frames out of the
 * mixer as a device would, and turn() advances the fake time, which is when ends are told and
 * music that was read can begin. The tests compare the frames with the decoded sound files or look
 * for clicks, which show as large steps between neighbouring frames.
 */
#include <gtest/gtest.h>

#include "core/Log.h"
#include "platform/desktop/Effect.h"
#include "platform/desktop/MixedAudio.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/desktop/SoundFiles.h"

namespace platform {
namespace {

class MixedAudioTest : public testing::Test {
protected:
    MixedAudioTest() : audio(core::make<MixedAudio>(device.time, device.files)) {
        device.files->put(Root::INSTALL, "tune.ogg", soundFile("wave.ogg"));
        device.files->put(Root::STORAGE, "event/tune.mp3", soundFile("wave.mp3"));
    }
    // This body runs before the members are destroyed, so the bin is emptied while context and
    // device still exist.
    ~MixedAudioTest() override { core::emptyBin(); }

    Audio::Voice play(Sound* sound, double from = 0, int times = 1) {
        return audio->play(sound, from, times, 1, core::always([this] { ++ended; }));
    }
    std::vector<Frame> mix(size_t length) {
        std::vector<Frame> frames(length);
        audio->mixer().mix(frames);
        return frames;
    }
    /// What the game hears of.
    void turn() { device.time->advance(20); }

    // The order of these members counts: device is made from context, audio from device, and wave
    // by audio.
    core::Context context;
    core::Context::Entry entry{context};
    FakePlatform device = makeFakePlatform(context);
    core::Ref<MixedAudio> audio;
    core::Ref<Sound> wave = audio->newSound("wave", soundFile("wave.ogg"));
    int ended = 0;
};

/// An effect is kept with 16 bits.
void expectEqual(std::span<const Frame> heard, std::span<const Frame> expected) {
    // The sizes must agree before the loop indexes both. A failed ASSERT leaves this function but
    // not the test that called it. One step of 16 bits is about 0.00003, well within the
    // tolerance.
    ASSERT_EQ(heard.size(), expected.size());
    for (size_t i = 0; i < heard.size(); ++i) {
        ASSERT_NEAR(heard[i].left, expected[i].left, 1e-4) << i;
        ASSERT_NEAR(heard[i].right, expected[i].right, 1e-4) << i;
    }
}

TEST_F(MixedAudioTest, PlaysAnEffectAsOftenAsAskedAndTellsItsEndBetweenTwoTurns) {
    const auto once = decoded(soundFile("wave.ogg"));
    play(wave, 0, 2);
    auto expected = once;
    expected.insert(expected.end(), once.begin(), once.end());
    // The 500 empty frames at the end check that silence follows the second round.
    expected.resize(expected.size() + 500);
    expectEqual(mix(expected.size()), expected);
    EXPECT_EQ(ended, 0);
    turn();
    // The second turn shows that the end is told once and not again.
    turn();
    EXPECT_EQ(ended, 1);
}

TEST_F(MixedAudioTest, GoesOnWhereAnEffectWasStopped) {
    const auto once = decoded(soundFile("wave.ogg"));
    const Audio::Voice voice = play(wave);
    // 4410 frames at 44,100 a second are the 100 ms expected below.
    mix(4410);
    const double position = audio->position(voice);
    EXPECT_DOUBLE_EQ(position, 100);
    audio->stop(voice);
    // The wave stands at about 0.29 here, since frame 4410 is a tenth of the way through a period.
    // Cutting it off would be a step of that size, while the wave's own steps stay near 0.03.
    EXPECT_LT(largestStep(mix(2000)), 0.05);

    const Audio::Voice resumed = play(wave, position);
    const auto frames = mix(4410);
    EXPECT_LT(largestStep(frames), 0.05);
    constexpr size_t SOFT = Gain::LENGTH;
    // The resumed voice is faded in over the first SOFT frames, so the comparison starts behind
    // them, at frame 4410 + SOFT of the effect.
    expectEqual(std::span(frames).subspan(SOFT), std::span(once).subspan(4410 + SOFT, 4410 - SOFT));
    // The position counts from the beginning of the effect: 100 ms where it resumed and 100 ms
    // heard since.
    EXPECT_DOUBLE_EQ(audio->position(resumed), 200);
    mix(FRAMES_PER_SECOND);
    turn();
    EXPECT_EQ(ended, 1) << "Only the second came to its end";
}

TEST_F(MixedAudioTest, GivesNoVoiceWhenAllAreTakenOrNothingCanBeHeard) {
    const core::Ref<Sound> broken = audio->newSound("broken", "no sound");
    EXPECT_EQ(play(broken), 0);

    for (size_t i = 0; i < MixedAudio::VOICES; ++i) EXPECT_NE(play(wave), 0);
    EXPECT_EQ(play(wave), 0);
    // A second is longer than the effect, so the voices run out. The turn after it makes them free
    // again.
    mix(FRAMES_PER_SECOND);
    turn();
    EXPECT_NE(play(wave), 0);
}

TEST_F(MixedAudioTest, KeepsOnlyTheBeginningOfAnEndlessEffect) {
    auto file = std::make_unique<SoundFile>(soundFile("wave.ogg"));
    file->setRepeated(true);
    Effect effect(std::move(file));
    // Has room for a second more than LONGEST, so an effect that kept too much would be noticed.
    std::vector<Frame> frames(Effect::LONGEST + FRAMES_PER_SECOND);
    EXPECT_NEAR(static_cast<double>(effect.read(0, frames)), Effect::LONGEST, FRAMES_PER_SECOND / 10.0);
}

TEST_F(MixedAudioTest, FadesTwoPiecesOfMusicAcrossEachOther) {
    const core::Ref<MusicPlayer> tracks = audio->newMusicPlayer(), files = audio->newMusicPlayer();
    const auto ogg = decoded(soundFile("wave.ogg")), mp3 = decoded(soundFile("wave.mp3"));
    ASSERT_TRUE(tracks->play(Root::INSTALL, "tune.ogg"));
    turn();
    // Puts the first music 4000 frames ahead, hence the 4000 + i below.
    mix(4000);
    files->setVolume(0);
    ASSERT_TRUE(files->play(Root::STORAGE, "event/tune.mp3"));
    turn();

    // A sixtieth of a second is 735 frames, and the 61 steps make 44,835.
    constexpr size_t STEP = FRAMES_PER_SECOND / 60;
    std::vector<Frame> heard;
    for (int step = 0; step <= 60; ++step) {
        tracks->setVolume(1 - step / 60.0);
        files->setVolume(step / 60.0);
        const auto part = mix(STEP);
        heard.insert(heard.end(), part.begin(), part.end());
    }
    EXPECT_LT(largestStep(heard), 0.07);
    // The volumes follow within a moment.
    for (size_t i = 0; i < heard.size(); ++i) {
        // Here this name is the volume of the second music, not its player: after 22,050 frames it
        // is 0.5 and both are mixed half and half.
        const auto files = static_cast<float>(i) / FRAMES_PER_SECOND;
        const float expected =
            (1 - files) * ogg[(4000 + i) % ogg.size()].left + files * mp3[i % mp3.size()].left;
        ASSERT_NEAR(heard[i].left, expected, 0.02) << i;
    }
    // Gives the last change of volume time to finish, so that the frame after it can be compared
    // exactly: 44,835 + 1000 is frame 1835 of the fifth round of 11,000.
    mix(1000);
    const size_t start = heard.size() + 1000;
    EXPECT_EQ(mix(1).front(), mp3[start % mp3.size()]);
}

TEST_F(MixedAudioTest, MissingMusicIsNamed) {
    std::string said;
    core::setLogWriter([&](core::Level, const std::string& line) { said += line; });
    EXPECT_FALSE(audio->newMusicPlayer()->play(Root::INSTALL, "missing.ogg"));
    // The writer refers to a local string, so it must be taken away before the test ends.
    core::setLogWriter({});
    EXPECT_EQ(said, "The music missing.ogg is missing");
}

TEST_F(MixedAudioTest, MusicIsStoppedAtAnyMoment) {
    const core::Ref<MusicPlayer> player = audio->newMusicPlayer();
    player->play(Root::INSTALL, "tune.ogg");
    player->stop();
    turn();
    EXPECT_EQ(mix(100), std::vector<Frame>(100)) << "It was still being read";
    player->play(Root::INSTALL, "tune.ogg");
    turn();
    EXPECT_NE(mix(100), std::vector<Frame>(100));
    player->stop();
    EXPECT_LT(largestStep(mix(1000)), 0.05);
    EXPECT_EQ(mix(100), std::vector<Frame>(100));
}

}  // namespace
}  // namespace platform

/*
 * Feeds the mixer with sources whose samples are known in advance and checks the sum, the fades
 * and the limiter. Level gives a constant, so a frame shows the volume directly, and Tone gives a
 * sine, so a change of its shape can be seen. Both reach the mixer inside a Channel, which the
 * test shares to change its volume or stop it.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <numbers>

#include "platform/desktop/Mixer.h"
#include "tests/platform/desktop/SoundFiles.h"

namespace platform {
namespace {

/// The same level for so many frames: what comes out of the mixer then tells the volume.
class Level : public SoundSource {
public:
    Level(float level, size_t length) : _level(level), _left(length) {}

    // Returns fewer frames than asked for once the level runs out, which is how a source ends. The
    // right side is negative, so mixed up sides would show.
    size_t read(std::span<Frame> frames) override {
        const size_t count = std::min(frames.size(), _left);
        std::fill_n(frames.begin(), count, Frame{_level, -_level});
        _left -= count;
        return count;
    }

private:
    float _level;
    size_t _left;
};

class Tone : public SoundSource {
public:
    static constexpr size_t PERIOD = 100;  // frames

    size_t read(std::span<Frame> frames) override {
        // The remainder is taken on whole numbers, so the sine doesn't lose precision however long
        // the tone runs.
        for (Frame& frame : frames)
            frame.left = frame.right = std::sin(2 * std::numbers::pi_v<float> * (_next++ % PERIOD) / PERIOD);
        return frames.size();
    }

private:
    size_t _next = 0;
};

class MixerTest : public testing::Test {
protected:
    std::shared_ptr<Channel> play(float level, double volume, size_t length = 1'000'000) {
        auto channel = std::make_shared<Channel>(std::make_unique<Level>(level, length), volume);
        mixer.add(channel);
        return channel;
    }
    std::vector<Frame> mix(size_t length) {
        // Starts from 9 and not from silence, so mix() has to overwrite what is in the buffer.
        std::vector<Frame> frames(length, Frame{9, 9});
        mixer.mix(frames);
        return frames;
    }

    Mixer mixer;
};

TEST_F(MixerTest, AddsUpWhatPlays) {
    EXPECT_EQ(mix(3), std::vector<Frame>(3));
    play(0.5f, 0.5);
    const auto shortOne = play(0.25f, 1, 700);
    const auto frames = mix(1000);
    for (size_t i = 0; i < 1000; ++i) {
        // 0.5 * 0.5 + 0.25 * 1 is 0.5 while both play, and 0.25 is left after 700 frames.
        const float expected = i < 700 ? 0.5f : 0.25f;
        ASSERT_EQ(frames[i], (Frame{expected, -expected})) << i;
    }
    EXPECT_TRUE(shortOne->isOver());
    EXPECT_EQ(shortOne->framesHeard(), 700);
}

TEST_F(MixerTest, ChangesVolumesWithoutAClick) {
    const auto channel = play(0.5f, 1);
    mix(10);
    channel->setVolume(0.5);
    auto frames = mix(Gain::LENGTH);
    EXPECT_LT(largestStep(frames), 0.001);
    EXPECT_EQ(frames.back(), (Frame{0.25f, -0.25f}));
    // Halfway from volume 1 to 0.5 it is 0.75, and 0.75 * 0.5 is 0.375.
    EXPECT_NEAR(frames[Gain::LENGTH / 2 - 1].left, 0.375, 0.0001);
    channel->stop();
    frames = mix(Gain::LENGTH + 1000);
    EXPECT_LT(largestStep(frames), 0.001);
    EXPECT_EQ(frames[Gain::LENGTH], Frame{});
    EXPECT_TRUE(channel->isOver());
}

TEST_F(MixerTest, StaysBelowWhatADeviceCanPlay) {
    float before = 0;
    for (int i = 0; i < 16; ++i) {
        // Sixteen of these would add up to 6.4.
        play(0.4f, 1);
        const float level = mix(1).front().left;
        EXPECT_LE(level, 1);
        EXPECT_GE(level, before);
        before = level;
    }
}

TEST_F(MixerTest, ABlastIsMadeSofterButKeepsItsShapeAndTheMusicComesBack) {
    mixer.add(std::make_shared<Channel>(std::make_unique<Tone>(), 0.4));
    const auto blast = std::make_shared<Channel>(std::make_unique<Tone>(), 5);
    mixer.add(blast);
    const auto frames = mix(20 * Tone::PERIOD);
    std::vector<Frame> pure(frames.size());
    Tone().read(pure);
    for (size_t i = 0; i < frames.size(); ++i) {
        ASSERT_LE(std::abs(frames[i].left), Limiter::CEILING) << i;
        // The limiter has two periods to settle. After them the sum of both tones, 5.4 at its
        // crest, must be the pure sine scaled to CEILING, not one with its crests cut off.
        if (i < 2 * Tone::PERIOD) continue;
        ASSERT_NEAR(frames[i].left, Limiter::CEILING * pure[i].left, 0.001) << i;
    }

    blast->stop();
    EXPECT_LT(largestStep(mix(FRAMES_PER_SECOND / 2)), 0.06) << "no steeper than the tone itself";
    // One whole period surely contains the crest, which is back at the 0.4 of the first tone.
    EXPECT_NEAR(std::ranges::max(mix(Tone::PERIOD), {}, &Frame::left).left, 0.4, 0.01);
}

}  // namespace
}  // namespace platform

/*
 * Plays one short sound through DesktopAudio, first without a device and then into a file written
 * by SDL's disk driver. It checks that the end is told at the right time and that the file holds
 * the samples of the sound. The end is noted by the callback that play() hands over, as the fake
 * clock advances.
 */
#include <chrono>
#include <cstdlib>
#include <gtest/gtest.h>
#include <thread>

#include "platform/desktop/DesktopAudio.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/TemporaryFolder.h"
#include "tests/platform/desktop/SoundFiles.h"

namespace platform {
namespace {

class DesktopAudioTest : public testing::Test {
protected:
    ~DesktopAudioTest() override { core::emptyBin(); }

    void play(Audio* audio) {
        audio->play(audio->newSound("wave", soundFile("wave.ogg")), 0, 1, 1,
                    core::always([this] { isOver = true; }));
    }

    core::Context context;
    core::Context::Entry entry{context};
    FakePlatform device = makeFakePlatform(context);
    bool isOver = false;
};

TEST_F(DesktopAudioTest, LastsAsLongWithoutADevice) {
    const auto audio = core::make<DesktopAudio>(device.time, device.files, false);
    play(audio);
    // The sound has to end between 240 and 290 milliseconds of the fake clock.
    device.time->advance(240);
    EXPECT_FALSE(isOver);
    device.time->advance(50);
    EXPECT_TRUE(isOver);
}

TEST_F(DesktopAudioTest, GivesTheDeviceWhatIsHeard) {
    const TemporaryFolder folder;
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", (folder / "heard.raw").c_str(), 1);
    // SDL reads the variables when it opens the device, so they are set before this.
    auto audio = core::make<DesktopAudio>(device.time, device.files, true);
    play(audio);
    // The device runs in real time, so real sleep and fake time go forward together. The count
    // ends the wait after about five seconds.
    for (int waited = 0; !isOver && waited < 500; ++waited) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        device.time->advance(10);
    }
    EXPECT_TRUE(isOver);
    // The audio has to be gone before the file is read, so that the device is closed and
    // everything is written.
    audio = nullptr;
    core::emptyBin();
    ::unsetenv("SDL_AUDIODRIVER");

    const auto wave = decoded(soundFile("wave.ogg"));
    std::ifstream file(folder / "heard.raw", std::ios::binary);
    std::vector<Frame> heard(FRAMES_PER_SECOND * 5);
    file.read(reinterpret_cast<char*>(heard.data()), static_cast<long>(heard.size() * sizeof(Frame)));
    // The device may write silence before the sound starts, so the comparison begins at the first
    // frame that isn't silent.
    const auto start = std::ranges::find_if(heard, [](const Frame& frame) { return frame != Frame{}; });
    // Also keeps start[5000] within the buffer.
    ASSERT_GT(heard.end() - start, 11000);
    // The first frame may be silent itself.
    EXPECT_NEAR(start[5000].left, wave[5000].left, 0.04);
}

}  // namespace
}  // namespace platform

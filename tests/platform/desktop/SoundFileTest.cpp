/*
 * Decodes Ogg and MP3 files and compares them with the sine they were made from, once through and
 * repeated. Damaged files must still give a sensible number of frames.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <numbers>

#include "tests/platform/desktop/SoundFiles.h"

namespace platform {
namespace {

constexpr size_t LENGTH = 11000;

class SoundFileTest : public testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(Kinds, SoundFileTest, testing::Values("wave.ogg", "wave.mp3", "low.mp3"));

TEST_P(SoundFileTest, HasEveryFrameAtItsPlace) {
    const auto frames = decoded(soundFile(GetParam()));
    ASSERT_EQ(frames.size(), LENGTH);
    // Comparing with a std::string compares the text, not two pointers. The file with one channel
    // sounds the same on both sides.
    const float rightPart = GetParam() == std::string("low.mp3") ? 1 : 0.5f;
    for (size_t i = 0; i < LENGTH; ++i) {
        const auto wave = 0.5f * std::sin(static_cast<float>(i) * 2 * std::numbers::pi_v<float> / 100);
        ASSERT_NEAR(frames[i].left, wave, 0.05) << i;
        ASSERT_NEAR(frames[i].right, wave * rightPart, 0.05) << i;
    }
}

TEST_P(SoundFileTest, BeginsAnewWithoutASeam) {
    SoundFile file(soundFile(GetParam()));
    file.setRepeated(true);
    const auto frames = readFrames(file, 3 * LENGTH);
    ASSERT_EQ(frames.size(), 3 * LENGTH);
    EXPECT_LT(largestStep(frames), 0.05);
    const auto once = decoded(soundFile(GetParam()));
    // Where the rate is changed, the first frames know what went before.
    constexpr size_t MIDDLE = LENGTH / 2;
    // Looks at frames 5500, 16,500 and 27,500, the middle of each round, which must equal the
    // middle of a single decoding.
    for (size_t i = MIDDLE; i < 3 * LENGTH; i += LENGTH) ASSERT_EQ(frames[i], once[MIDDLE]) << i;
}

TEST(SoundFileTest, ReadsWhatIsLeftOfABrokenFile) {
    const Bytes whole = soundFile("wave.ogg");
    Bytes holed = whole;
    // Overwrites 100 bytes that begin 400 before the end, so the file is sound on both sides of
    // the hole.
    std::fill_n(holed.begin() + static_cast<long>(holed.size()) - 400, 100, 'x');
    const struct {
        const char* what;
        Bytes bytes;
    } cases[] = {{"nothing", ""},
                 {"a text", "No sound at all, whatever the name says."},
                 {"zeros", Bytes(10000, '\0')},
                 {"the headers", whole.substr(0, 3000)},
                 {"a part", whole.substr(0, whole.size() - 500)},
                 {"a hole", holed},
                 {"half of an MP3", soundFile("wave.mp3").substr(0, 2000)}};
    for (const auto& [what, bytes] : cases) {
        EXPECT_LE(decoded(bytes).size(), LENGTH) << what;
        SoundFile repeated(bytes);
        repeated.setRepeated(true);
        const size_t size = readFrames(repeated, 3 * LENGTH).size();
        // Repeating must either fill the whole request or give nothing. A file without a readable
        // frame has to end instead of beginning anew forever.
        EXPECT_TRUE(size == 0 || size == 3 * LENGTH) << what << ": " << size;
    }
}

}  // namespace
}  // namespace platform

#pragma once
#include <algorithm>
#include <fstream>
#include <iterator>
#include <vector>

#include "platform/desktop/SoundFile.h"
#include "tests/support/Places.h"

namespace platform {

/// A quarter of a second: 110 waves of 100 frames each, on the right half as loud as on the left. It ends
/// where it begins. "low.mp3" has one channel and half as many frames.
inline Bytes soundFile(const std::string& name) {
    std::ifstream file(test::inSources("tests/platform/desktop/sounds/" + name), std::ios::binary);
    return {std::istreambuf_iterator(file), {}};
}

inline std::vector<Frame> readFrames(SoundFile& file, size_t most) {
    std::vector<Frame> frames(most);
    frames.resize(file.read(frames));
    return frames;
}

inline std::vector<Frame> decoded(const Bytes& bytes) {
    SoundFile file(bytes);
    return readFrames(file, FRAMES_PER_SECOND);
}

/// The largest step between two neighbours on the left: a click is a large one.
inline float largestStep(const std::vector<Frame>& frames) {
    float largest = 0;
    for (size_t i = 1; i < frames.size(); ++i)
        largest = std::max(largest, std::abs(frames[i].left - frames[i - 1].left));
    return largest;
}

}  // namespace platform

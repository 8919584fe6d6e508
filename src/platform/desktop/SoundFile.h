#pragma once
#include <memory>
#include <span>

#include "platform/Files.h"

namespace platform {

/// A moment of sound, between -1 and 1. A second has `FRAMES_PER_SECOND` of them.
struct Frame {
    float left, right;

    bool operator==(const Frame&) const = default;
};
constexpr int FRAMES_PER_SECOND = 44'100;
constexpr double FRAMES_PER_MILLISECOND = FRAMES_PER_SECOND / 1000.0;

/// Decodes a sound bit by bit, as it is needed.
class SoundFile {
public:
    /// OGG or MP3.
    explicit SoundFile(Bytes bytes);
    SoundFile(const SoundFile&) = delete;
    SoundFile& operator=(const SoundFile&) = delete;
    ~SoundFile();

    /// What is neither, or broken at its start, has no frames.
    bool isReadable() const { return _decoder != nullptr; }

    /// Whether it begins anew at its end, without a seam.
    void setRepeated(bool isRepeated) { _isRepeated = isRepeated; }

    /// Gives the next frames; fewer than there is room for only at the end.
    size_t read(std::span<Frame> frames);

private:
    class Decoder;
    class OggDecoder;
    class Mp3Decoder;
    class Resampler;

    size_t decode(std::span<Frame> frames);
    size_t resample(std::span<Frame> frames);

    Bytes _bytes;
    std::unique_ptr<Decoder> _decoder;
    std::unique_ptr<Resampler> _resampler;  // where the file has another rate than ours
    bool _isRepeated = false;
};

}  // namespace platform

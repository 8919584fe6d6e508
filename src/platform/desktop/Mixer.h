#pragma once
#include <atomic>
#include <memory>
#include <mutex>
#include <vector>

#include "platform/desktop/SoundFile.h"

namespace platform {

/// Frames one after the other: an effect, music.
class SoundSource {
public:
    virtual ~SoundSource() = default;
    /// Fewer than there is room for only at the end.
    virtual size_t read(std::span<Frame> frames) = 0;
};

/// A volume that takes a moment to change, because a jump would click.
class Gain {
public:
    static constexpr int LENGTH = FRAMES_PER_SECOND / 50;  // of a change, in frames

    explicit Gain(float value) : _value(value), _target(value) {}

    void moveTo(float target);
    float next();
    bool isSilent() const { return _framesLeft == 0 && _value == 0; }

private:
    float _value, _target, _step = 0;
    int _framesLeft = 0;
};

/// Ten bombs at once are louder than a device can be, and cut off they would crackle. So everything gets
/// softer just before a peak, and comes back within a moment. It delays nothing.
class Limiter {
public:
    static constexpr float CEILING = 0.89f;  // -1 dB: between two samples a wave goes a little higher

    /// A block, which is not empty.
    void apply(std::span<Frame> frames);

private:
    double _gain = 1;
};

/// One sound on its way to the ear. The game sets, the thread that mixes looks: neither waits for the other.
class Channel {
public:
    /// A sound that begins in its middle needs a soft start.
    enum class Start { HARD, SOFT };

    Channel(std::unique_ptr<SoundSource> source, double volume, Start start = Start::HARD);

    void setVolume(double volume) { _volume = static_cast<float>(volume); }
    /// It fades at once, without a click.
    void stop() { _isStopped = true; }

    size_t framesHeard() const { return _framesHeard; }
    bool isOver() const { return _isOver; }

    /// Adds what is to be heard next, a block at most.
    static constexpr size_t BLOCK = 512;
    void mixInto(std::span<Frame> frames);

private:
    std::unique_ptr<SoundSource> _source;
    std::atomic<float> _volume;
    std::atomic<bool> _isStopped = false, _isOver = false;
    std::atomic<size_t> _framesHeard = 0;
    Gain _gain;
};

/// Adds up all channels.
class Mixer {
public:
    /// Any thread may call it.
    void add(std::shared_ptr<Channel> channel);

    /// What is to be heard next. Only one thread at a time may call it.
    void mix(std::span<Frame> frames);

private:
    void takeAdded();

    std::mutex _mutex;
    std::vector<std::shared_ptr<Channel>> _added;
    std::vector<std::shared_ptr<Channel>> _channels;  // of the thread that mixes
    Limiter _limiter;
};

}  // namespace platform

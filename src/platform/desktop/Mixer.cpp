#include "platform/desktop/Mixer.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace platform {

namespace {

/// Ten bombs at once are louder than a device can be. Cut off they would crackle: the loudest part is bent.
float bend(float sample) {
    constexpr float KNEE = 0.8f, REST = 1 - KNEE;
    const float loudness = std::abs(sample);
    if (loudness <= KNEE) return sample;
    return std::copysign(KNEE + REST * std::tanh((loudness - KNEE) / REST), sample);
}

}  // namespace

void Gain::moveTo(float target) {
    if (target == _target) return;
    _target = target;
    _framesLeft = LENGTH;
    _step = (target - _value) / LENGTH;
}

float Gain::next() {
    if (_framesLeft > 0) _value = --_framesLeft == 0 ? _target : _value + _step;
    return _value;
}

Channel::Channel(std::unique_ptr<SoundSource> source, double volume, Start start)
    : _source(std::move(source)),
      _volume(static_cast<float>(volume)),
      _gain(start == Start::SOFT ? 0 : static_cast<float>(volume)) {}

void Channel::mixInto(std::span<Frame> frames) {
    std::array<Frame, BLOCK> read;
    const size_t count = _source->read({read.data(), frames.size()});
    _gain.moveTo(_isStopped ? 0 : _volume.load());
    for (size_t i = 0; i < count; ++i) {
        const float gain = _gain.next();
        frames[i].left += gain * read[i].left;
        frames[i].right += gain * read[i].right;
    }
    _framesHeard += count;
    if (count < frames.size() || (_isStopped && _gain.isSilent())) _isOver = true;
}

void Mixer::add(std::shared_ptr<Channel> channel) {
    const std::lock_guard lock(_mutex);
    _added.push_back(std::move(channel));
}

void Mixer::takeAdded() {
    const std::lock_guard lock(_mutex);
    std::ranges::move(_added, std::back_inserter(_channels));
    _added.clear();
}

void Mixer::mix(std::span<Frame> frames) {
    takeAdded();
    std::ranges::fill(frames, Frame{});
    for (size_t start = 0; start < frames.size(); start += Channel::BLOCK) {
        const auto block = frames.subspan(start, std::min(Channel::BLOCK, frames.size() - start));
        for (const auto& channel : _channels) channel->mixInto(block);
        std::erase_if(_channels, [](const auto& channel) { return channel->isOver(); });
    }
    for (Frame& frame : frames) frame = {bend(frame.left), bend(frame.right)};
}

}  // namespace platform

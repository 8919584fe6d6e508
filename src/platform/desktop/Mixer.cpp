/*
 * Sums up all channels into the frames that the caller of mix() wants. New channels wait in
 * _added, behind a lock that is held only to put them in or take them over. Each block goes
 * through every channel, which reads its source and applies its fading gain, and the sum then goes
 * through the limiter.
 */
#include "platform/desktop/Mixer.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <ranges>

namespace platform {

namespace {

float loudnessOf(Frame frame) { return std::max(std::abs(frame.left), std::abs(frame.right)); }

/// The gain that brings such a loudness under the ceiling.
double roomFor(float loudness) { return double{Limiter::CEILING} / std::max(loudness, Limiter::CEILING); }

}  // namespace

void Gain::moveTo(float target) {
    if (target == _target) return;
    _target = target;
    _framesLeft = LENGTH;
    _step = (target - _value) / LENGTH;
}

float Gain::next() {
    // The last step lands on the target itself, not on a sum with rounding errors, since
    // isSilent() compares with exactly 0.
    if (_framesLeft > 0) _value = --_framesLeft == 0 ? _target : _value + _step;
    return _value;
}

void Limiter::apply(std::span<Frame> frames) {
    constexpr double DOWN = 1 / (0.5 * FRAMES_PER_MILLISECOND), UP = 1 / (100. * FRAMES_PER_MILLISECOND);
    // The loudest frame sets the goal for the whole block: 1.78 asks for a gain of 0.89 / 1.78 =
    // 0.5.
    const double wanted = roomFor(std::ranges::max(frames | std::views::transform(loudnessOf)));
    for (Frame& frame : frames) {
        // Each frame covers a fixed share of the way that is left, two hundred times larger going
        // down than coming up.
        _gain += (wanted - _gain) * (wanted < _gain ? DOWN : UP);
        _gain = std::min(_gain, roomFor(loudnessOf(frame)));  // a peak at the block's start gave no warning
        frame = {static_cast<float>(_gain * frame.left), static_cast<float>(_gain * frame.right)};
    }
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
    // A stopped channel goes on until its gain is silent; a volume of 0 alone doesn't end it.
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
        // 1200 frames make blocks of 512, 512 and 176.
        const auto block = frames.subspan(start, std::min(Channel::BLOCK, frames.size() - start));
        for (const auto& channel : _channels) channel->mixInto(block);
        std::erase_if(_channels, [](const auto& channel) { return channel->isOver(); });
        _limiter.apply(block);
    }
}

}  // namespace platform

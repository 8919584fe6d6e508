/*
 * Decodes a sound file piece by piece into 16-bit frames in memory and plays them from there. Each
 * EffectSource keeps its own position in an Effect that it may share, so one effect can sound at
 * several places at once.
 */
#include "platform/desktop/Effect.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace platform {

namespace {

constexpr float LOUDEST = 32767;

// Samples beyond full volume are clamped first, as they would not fit the cast: 0.5 becomes 16384,
// 1.5 becomes 32767.
int16_t store(float sample) {
    return static_cast<int16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * LOUDEST));
}

}  // namespace

size_t Effect::read(size_t from, std::span<Frame> frames) {
    decodeUntil(from + frames.size());
    if (from >= _frames.size()) return 0;
    const size_t count = std::min(frames.size(), _frames.size() - from);
    for (size_t i = 0; i < count; ++i)
        frames[i] = {_frames[from + i].left / LOUDEST, _frames[from + i].right / LOUDEST};
    return count;
}

void Effect::decodeUntil(size_t end) {
    while (_file && _frames.size() < end) {
        std::array<Frame, 1024> frames;
        const size_t count = _file->read(frames);
        for (size_t i = 0; i < count; ++i) _frames.push_back({store(frames[i].left), store(frames[i].right)});
        if (count == frames.size() && _frames.size() < LONGEST) continue;
        _file = nullptr;
        _frames.shrink_to_fit();
    }
}

size_t EffectSource::read(std::span<Frame> frames) {
    size_t count = 0;
    while (_timesLeft > 0 && count < frames.size()) {
        const size_t part = _effect->read(_next, frames.subspan(count));
        count += part;
        _next += part;
        if (count == frames.size()) break;
        // The effect ran out before the room did. The next round starts at frame 0, wherever the
        // first one began.
        --_timesLeft;
        _next = 0;
    }
    return count;
}

}  // namespace platform

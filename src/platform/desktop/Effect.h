#pragma once
#include "platform/desktop/Mixer.h"

namespace platform {

/// An effect, decoded as far as it has been heard, once for all who play it. So the first tap on a button
/// sounds at once, and the game never waits. Only the thread that mixes may read it.
class Effect {
public:
    /// The rest is left out: an effect is kept in memory, and its file may come from afar.
    static constexpr size_t LONGEST = 120 * FRAMES_PER_SECOND;

    explicit Effect(std::unique_ptr<SoundFile> file) : _file(std::move(file)) {}

    /// From a frame on; fewer than there is room for only at the end.
    size_t read(size_t from, std::span<Frame> frames);

private:
    struct Stored {
        int16_t left, right;
    };

    void decodeUntil(size_t end);

    std::unique_ptr<SoundFile> _file;  // until all is decoded
    std::vector<Stored> _frames;
};

/// An effect that is played some times.
class EffectSource : public SoundSource {
public:
    EffectSource(std::shared_ptr<Effect> effect, size_t from, int times)
        : _effect(std::move(effect)), _next(from), _timesLeft(times) {}

    size_t read(std::span<Frame> frames) override;

private:
    std::shared_ptr<Effect> _effect;
    size_t _next;
    int _timesLeft;
};

}  // namespace platform

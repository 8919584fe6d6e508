/*
 * Reads a whole music file into memory and plays it as a sound, whose voice is kept in `_channel`;
 * 0 stands for none.
 */
#include "game/kit/sound/MusicAsEffect.h"

namespace game {

using platform::Audio;

namespace {

constexpr int TIMES = 2;

}  // namespace

bool MusicAsEffect::play(platform::Root root, const platform::Path& path) {
    stop();
    auto file = global<platform::Files>()->read(root, path);
    if (!file) return false;
    const auto sound = global<Audio>()->newSound(path.text(), std::move(*file));
    _channel = global<Audio>()->play(sound, 0, TIMES, _volume, onEnded);
    return _channel != 0;
}

void MusicAsEffect::stop() { global<Audio>()->stop(std::exchange(_channel, 0)); }

void MusicAsEffect::setVolume(double volume) {
    // Kept without a voice as well, because `play` starts with it: a volume of 0 set beforehand
    // makes the piece begin in silence.
    _volume = volume;
    global<Audio>()->setVolume(_channel, volume);
}

}  // namespace game

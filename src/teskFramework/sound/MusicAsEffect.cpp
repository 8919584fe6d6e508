/*
 * Plays music as a looped sound effect, reading the whole file into memory. _channel is 0 when
 * nothing plays.
 */
#include "teskFramework/sound/MusicAsEffect.h"

#include <limits>

namespace game {

using platform::Audio;

bool MusicAsEffect::play(platform::Root root, const platform::Path& path) {
    stop();
    auto file = global<platform::Files>()->read(root, path);
    // The earlier track has already stopped, so a missing file leaves silence.
    if (!file) return false;
    const auto sound = global<Audio>()->newSound(path.text(), std::move(*file));
    _channel = global<Audio>()->play(sound, 0, std::numeric_limits<int>::max(), _volume, {});
    return _channel != 0;
}

void MusicAsEffect::stop() { global<Audio>()->stop(std::exchange(_channel, 0)); }

void MusicAsEffect::setVolume(double volume) {
    // Kept so that the next play() starts at this volume.
    _volume = volume;
    global<Audio>()->setVolume(_channel, volume);
}

}  // namespace game

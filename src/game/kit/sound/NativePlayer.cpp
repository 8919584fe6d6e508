/*
 * Guards the device's player: one piece at a time, begun in silence and held to a greatest volume.
 */
#include "game/kit/sound/NativePlayer.h"

namespace game {

namespace {

constexpr double LOUDEST = 0.5;

}  // namespace

void NativePlayer::play(std::string_view file) {
    const auto place = global<platform::Files>()->placeOf(file);
    if (_isPlaying || !_player || !place) return;
    _player->setVolume(0);
    // Stays false if the player refuses the file, which tells callers that nothing has started.
    _isPlaying = _player->play(place->root, place->path);
}

void NativePlayer::stop() {
    _isPlaying = false;
    if (_player) _player->stop();
}

void NativePlayer::setVolume(double volume) {
    // 0.7 becomes 0.5, while 0.4 passes as it is. A volume set while nothing plays is dropped.
    if (_isPlaying) _player->setVolume(std::min(volume, LOUDEST));
}

}  // namespace game

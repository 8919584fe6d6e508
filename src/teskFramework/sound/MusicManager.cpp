/*
 * Changes tracks by fading one out and the next in. _current is the track that counts as playing
 * and _incoming the one wanted; they differ only while the old one fades. Muting stops the sound
 * but keeps the track, so it can start again later.
 */
#include "teskFramework/sound/MusicManager.h"

#include "teskFramework/sound/AlternativeDroidAudioIntruder.h"

namespace game {

using Player = AlternativeDroidAudioIntruder;

void MusicManager::playLoop(std::optional<MusicClass> music, double fadeDuration) {
    _fadeDuration = fadeDuration;
    if (music == _current) return;
    _incoming = music;
    // While muted, the wish is only noted. Otherwise, with a track on and a duration of 2, the old
    // one fades for 2 seconds, then the new one rises from 0 for 2 more.
    if (_isMuted)
        _current = music;
    else if (_current)
        fade(0, fadeDuration, on<&MusicManager::change>(this));
    else
        change();
}

void MusicManager::change() {
    _current = _incoming;
    start();
}

void MusicManager::start() {
    cancelFade();
    Player::stopMusic();
    if (!_current) return;
    Player::playMusicFromClass(*_current);
    setVolume(0);
    fade(MAX_VOLUME, _fadeDuration);
}

void MusicManager::stopCurrentMusic() {
    // Both are emptied, so unmuting later starts nothing.
    _current = _incoming = {};
    fade(0, FADE_DURATION, on(this, [] { Player::stopMusic(); }));
}

void MusicManager::replayCurrentMusic() {
    _isMuted = false;
    if (!Player::isMusicAvailable() || !_incoming) return;
    _fadeDuration = FADE_DURATION;
    change();
}

void MusicManager::setMuted(bool isMuted) {
    // Without a change there is nothing to do; unmuting twice would otherwise restart the track.
    if (std::exchange(_isMuted, isMuted) == isMuted) return;
    // A track on its way in is the one to hear afterwards.
    _current = _incoming;
    if (!isMuted)
        start();
    else if (isPlaying())
        fade(0, FADE_DURATION, on(this, [] { Player::stopMusic(); }));
}

void MusicManager::setPlayerVolume(double volume) { Player::setVolumeOfMusic(volume); }

bool MusicManager::isPlaying() const { return Player::isMusicPlaying(); }

}  // namespace game

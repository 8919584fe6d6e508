/*
 * Changes the game's own track by fading out the old one and then starting the new. `_incoming` is
 * the track that is wanted, `_current` the one that is playing or giving way; they differ only
 * during a change. While muted or waiting for a replay, a request is only noted.
 */
#include "game/kit/sound/MusicManager.h"

#include "game/kit/sound/AlternativeDroidAudioIntruder.h"

namespace game {

using Intruder = AlternativeDroidAudioIntruder;

void MusicManager::playLoop(std::optional<MusicClass> music, double fadeDuration) {
    _fadeDuration = fadeDuration;
    if (music == _current || (music && !Intruder::isThere(*music))) return;
    // If A is fading out for B and C is asked for, C takes B's place: `_current` is still A, and
    // `change` reads `_incoming` only when the fade ends.
    _incoming = music;
    if (_isMuted || _replay)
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
    Intruder::stopMusic();
    if (!_current) return;
    const auto again = [this] {
        // Comes when a piece played as an effect ends. Starting again during a fade-out would
        // cancel that fade together with its `done`, and the change or stop it leads to would
        // never come.
        const bool isFadingOut = _isMuted || !_current || _current != _incoming;
        if (!isFadingOut) start();
    };
    Intruder::playMusicFromClass(*_current, on(this, again));
    setVolume(0);
    fade(MAX_VOLUME, _fadeDuration);
}

void MusicManager::stopCurrentMusic() {
    // Both are emptied before the fade, so a piece that ends meanwhile isn't started again, and a
    // new request needn't wait for the silence.
    _current = _incoming = {};
    fadeToStop();
}

void MusicManager::fadeToStop() {
    fade(0, FADE_DURATION, on(this, [] { Intruder::stopMusic(); }));
}

void MusicManager::replayCurrentMusic() {
    cancelReplay();
    _isMuted = false;
    // `_incoming` counts here, so a replay in the middle of a change starts the new track.
    if (!Intruder::isMusicAvailable() || !_incoming) return;
    _fadeDuration = FADE_DURATION;
    change();
}

void MusicManager::replayCurrentMusicIn(double seconds) {
    cancelReplay();
    _isMuted = false;
    _replay = globalClock()->delayCall(on<&MusicManager::replayCurrentMusic>(this), seconds);
}

void MusicManager::cancelReplay() { globalClock()->remove(std::exchange(_replay, nullptr)); }

void MusicManager::setMuted(bool isMuted) {
    // A call that changes nothing leaves a waiting replay alone.
    if (std::exchange(_isMuted, isMuted) == isMuted) return;
    cancelReplay();
    // A track on its way in is the one to hear afterwards.
    _current = _incoming;
    if (!isMuted)
        start();
    else if (isPlaying())
        fadeToStop();
    else
        cancelFade();  // of a change, whose end would start that track
}

void MusicManager::setPlayerVolume(double volume) { Intruder::setVolumeOfMusic(volume); }

bool MusicManager::isPlaying() const { return Intruder::isMusicPlaying(); }

}  // namespace game

/*
 * Loops one music file at a time and fades it through the inherited volume. `_current` is the file
 * that is wanted, not proof that it sounds: while muted it is only noted, and unmuting starts it.
 */
#include "game/kit/sound/AllPlatformMusicManager.h"

#include "game/kit/sound/AllPlatformNativePlayer.h"

namespace game {

using Player = AllPlatformNativePlayer;

void AllPlatformMusicManager::playLoop(std::string_view audioFilePath, double fadeDuration) {
    _fadeDuration = fadeDuration;
    // The new fade duration is kept even so, and serves the next start.
    if (audioFilePath == _current) return;
    _current = audioFilePath;
    if (!_isMuted) start();
}

void AllPlatformMusicManager::start() {
    // A fade-out still running would stop the new file at its end. The player must be stopped too,
    // as it ignores `play` while it plays.
    cancelFade();
    Player::stopMusic();
    Player::playMusic(_current);
    setVolume(0);
    if (isPlaying())
        fade(MAX_VOLUME, _fadeDuration);
    else
        _current.clear();  // so that asking again tries again
}

void AllPlatformMusicManager::fadeToStop() {
    if (isPlaying()) fade(0, FADE_DURATION, on(this, [] { Player::stopMusic(); }));
}

void AllPlatformMusicManager::stop(std::string_view audioFilePath) {
    if (audioFilePath == _current) stopCurrent();
}

void AllPlatformMusicManager::stopCurrent() {
    // The name goes at once, while the sound still fades, so asking for the same file in that
    // second starts it anew.
    fadeToStop();
    _current.clear();
}

void AllPlatformMusicManager::setMuted(bool isMuted) {
    if (std::exchange(_isMuted, isMuted) == isMuted) return;
    if (isMuted)
        fadeToStop();
    else if (!_current.empty())
        start();
}

void AllPlatformMusicManager::setPlayerVolume(double volume) { Player::setVolume(volume); }

bool AllPlatformMusicManager::isPlaying() const { return Player::isMusicPlaying(); }

}  // namespace game

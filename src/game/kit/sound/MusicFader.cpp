/*
 * Holds the volume and tweens it, passing each value on to the subclass's player.
 */
#include "game/kit/sound/MusicFader.h"

#include "game/kit/views/motion/TweenerManager.h"

namespace game {

void MusicFader::setVolume(double volume) {
    _volume = volume;
    setPlayerVolume(volume);
}

void MusicFader::fade(double volume, double seconds, Callback<> done) {
    constexpr Property VOLUME = property<&MusicFader::volume, &MusicFader::setVolume>();
    // With two fades at once the volume would be pulled both ways, and the older one's `done`
    // could stop music just begun.
    cancelFade();
    TweenerManager::tween(this, seconds).to(VOLUME, volume).onComplete(std::move(done));
}

void MusicFader::cancelFade() { TweenerManager::removeTweens(this); }

}  // namespace game

/*
 * Moves the volume gradually by a tween that calls setVolume, which passes each value on to the
 * player.
 */
#include "teskFramework/sound/MusicFader.h"

#include "engine/Display.h"
#include "engine/anim/Tween.h"

namespace game {

void MusicFader::setVolume(double volume) {
    _volume = volume;
    setPlayerVolume(volume);
}

void MusicFader::fade(double volume, double seconds, Callback<> done) {
    constexpr Property VOLUME = property<&MusicFader::volume, &MusicFader::setVolume>();
    // Two tweens at once would pull the volume both ways, so a new fade replaces the old.
    cancelFade();
    global<Display>()->pathClock()->tween(this, seconds).to(VOLUME, volume).onComplete(std::move(done));
}

void MusicFader::cancelFade() { global<Display>()->pathClock()->removeTweens(this); }

}  // namespace game

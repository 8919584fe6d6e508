/*
 * Thins out sounds that are asked for too often, timing their rests by the engine's count of
 * steps.
 */
#include "game/board/BoardSounds.h"

#include "game/app/Application.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

void SingleSound::playSound() {
    if (!_engine || _engine->stepCount() <= _lastSilentStep) return;
    // With a length of 12, a sound played at step 100 can be heard again from step 113.
    _lastSilentStep = _engine->stepCount() + _soundFrameLength;
    app()->snd->playSound(_chance.oneOf(_sounds));
}

void SingleSound::fadeOut(size_t index) const {
    if (_engine && index < _sounds.size()) app()->snd->fadeOutSound(_sounds[index]);
}

void BoardSounds::play(SoundClass sound, std::optional<double> volume) {
    constexpr int REST = 5;  // steps: the ear takes what is closer for one sound
    if (!_engine) return;
    // A new sound starts at -5, so it is heard even at step 0; one played at 100 comes again from
    // 105.
    int& lastStep = _lastSteps.try_emplace(sound.name, -REST).first->second;
    if (_engine->stepCount() - lastStep < REST) return;
    lastStep = _engine->stepCount();
    app()->snd->playSound(sound, 0, volume);
}

}  // namespace game

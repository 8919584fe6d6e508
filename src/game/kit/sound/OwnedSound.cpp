#include "game/kit/sound/OwnedSound.h"

#include "game/app/Application.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

void OwnedSound::build() {
    Controller::build();
    playSound(_sound);
    if (_play == ONCE) return;
    listen(app()->snd->soundCompletedWithClass, [this](Object*, const SoundClass& ended) {
        if (ended == _sound) playSound(_sound);
    });
}

void OwnedSound::destroy() {
    if (!isDisposed()) app()->snd->stopSound(_sound);
    Controller::destroy();
}

}  // namespace game

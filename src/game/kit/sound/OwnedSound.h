#pragma once
#include "game/kit/views/Controller.h"
#include "game/names/SoundClass.h"

namespace game {

/// A sound that ends with its owner, or earlier by `free`:
///     _tune = own(make<OwnedSound>(DrumsS, OwnedSound::AGAIN_AND_AGAIN));
class OwnedSound : public Controller {
public:
    enum Play { ONCE, AGAIN_AND_AGAIN };
    OwnedSound(SoundClass sound, Play play) : _sound(sound), _play(play) {}

    void destroy() override;

private:
    void build() override;

    const SoundClass _sound;
    const Play _play;
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"
#include "game/names/SoundClass.h"
#include "platform/Audio.h"

namespace game {

/// A sound that plays, or did so when the game was paused.
class SoundData : public Object {
public:
    SoundData(platform::Sound* sound, SoundClass soundClass, std::string soundId)
        : sound(sound), soundClass(soundClass), soundId(std::move(soundId)) {}

    const Ref<platform::Sound> sound;
    const SoundClass soundClass;  // without a name for one that was played by its id
    const std::string soundId;    // "" for one that was played by its class

    platform::Audio::Voice channel = 0;
    double pausePosition = 0;  // milliseconds

    double volume() const { return _volume; }
    void setVolume(double volume) {
        _volume = volume;
        global<platform::Audio>()->setVolume(channel, volume);
    }

private:
    double _volume = 0;
};

}  // namespace game

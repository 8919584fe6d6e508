#include "game/kit/sound/SoundManager.h"

#include "game/app/Application.h"
#include "game/kit/sound/SoundData.h"
#include "game/kit/views/motion/TweenerManager.h"

namespace game {

namespace {

constexpr double FADE_OUT = 1;  // seconds

constexpr Property VOLUME = property<&SoundData::volume, &SoundData::setVolume>();

}  // namespace

SoundManager::~SoundManager() = default;

void playSound(SoundClass sound) { app()->snd->playSound(sound); }

void SoundManager::playSound(SoundClass soundClass, double fromPosition, std::optional<double> volume) {
    if (!_isMuted) play(make<SoundData>(soundOf(soundClass), soundClass, ""), fromPosition, volume);
}

void SoundManager::playSoundInstance(platform::Sound* sound, std::string soundId, double fromPosition,
                                     std::optional<double> volume) {
    if (!_isMuted) play(make<SoundData>(sound, SoundClass{}, std::move(soundId)), fromPosition, volume);
}

platform::Sound* SoundManager::soundOf(SoundClass soundClass) {
    Ref<platform::Sound>& sound = _loaded[soundClass.name];
    if (!sound) {
        const std::string path = join("assets/sounds/", soundClass.name, ".ogg");
        auto file = global<platform::Files>()->read(platform::Root::INSTALL, path.c_str());
        sound =
            global<platform::Audio>()->newSound(std::string(soundClass.name), std::move(file).value_or(""));
    }
    return sound;
}

void SoundManager::play(SoundData* data, double fromPosition, std::optional<double> volume) {
    if (_isAway) return;
    const double loudness = volume.value_or(_volume);
    data->channel = global<platform::Audio>()->play(data->sound, fromPosition, 1, loudness,
                                                    on(this, [this, data] { onSoundEnded(data); }));
    if (!data->channel) return;
    data->setVolume(loudness);
    _playing.push_back(data);
}

void SoundManager::onSoundEnded(SoundData* data) {
    std::erase(_playing, data);
    if (data->soundId.empty())
        soundCompletedWithClass.dispatch(data->soundClass);
    else
        soundCompletedWithId.dispatch(data->soundId);
}

SoundManager::Sounds::iterator SoundManager::find(SoundClass soundClass) {
    return std::ranges::find(_playing, soundClass, [](const auto& data) { return data->soundClass; });
}

void SoundManager::stop(Sounds::iterator sound) {
    if (sound == _playing.end()) return;
    global<platform::Audio>()->stop((*sound)->channel);
    _playing.erase(sound);
}

void SoundManager::stopSound(SoundClass soundClass) { stop(find(soundClass)); }

void SoundManager::stopSoundById(std::string_view soundId) {
    stop(std::ranges::find(_playing, soundId, [](const auto& data) { return data->soundId; }));
}

void SoundManager::stopAllSounds() {
    while (!_playing.empty()) stop(_playing.end() - 1);
}

void SoundManager::fadeOutSound(SoundClass soundClass) {
    const auto sound = find(soundClass);
    if (sound == _playing.end()) return;
    TweenerManager::removeTweens(*sound);
    TweenerManager::tween(*sound, FADE_OUT).to(VOLUME, 0);
}

void SoundManager::onDeActivate() {
    _isAway = true;
    for (const auto& data : _playing) {
        data->pausePosition = global<platform::Audio>()->position(data->channel);
        _paused.push_back(data);
    }
    stopAllSounds();
}

void SoundManager::onActivate() {
    comeBack();
    for (const auto& data : std::exchange(_paused, {})) {
        if (data->soundId.empty())
            playSound(data->soundClass, data->pausePosition);
        else
            playSoundInstance(data->sound, data->soundId, data->pausePosition);
    }
}

void SoundManager::setMuted(bool isMuted) {
    _isMuted = isMuted;
    if (isMuted) stopAllSounds();
}

}  // namespace game

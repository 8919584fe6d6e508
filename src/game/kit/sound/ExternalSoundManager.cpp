/*
 * Plays sounds from the bytes in an asset manager and hands music files by path to
 * `AllPlatformMusicManager`. A sound is made at its first use and kept in `_loaded`. It is
 * repeated by hand: each time the sound manager reports an id as completed, the count in
 * `_playsLeft` falls and the sound is started again until none is left.
 */
#include "game/kit/sound/ExternalSoundManager.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

namespace {

SoundManager* sounds() { return app()->snd; }

}  // namespace

ExternalSoundManager::ExternalSoundManager(AssetManager* assets, IFilePathProvider* paths)
    : _assets(assets), _paths(paths) {}

void ExternalSoundManager::build() {
    sounds()->soundCompletedWithId.addListener(on<&ExternalSoundManager::onSoundCompleted>(this));
}

platform::Sound* ExternalSoundManager::find(std::string_view soundId) {
    const std::string* file = _assets ? _assets->bytes(soundId) : nullptr;
    // An unknown id ends here, and so does every id after `dispose`, which clears `_assets`.
    if (!file) return nullptr;
    Ref<platform::Sound>& sound = _loaded[std::string(soundId)];
    if (!sound) sound = global<platform::Audio>()->newSound(std::string(soundId), *file);
    return sound;
}

void ExternalSoundManager::playSoundById(std::string_view soundId, int loops, std::optional<double> volume) {
    platform::Sound* sound = find(soundId);
    if (!sound) return;
    // The count includes the play that starts now: 3 falls to 2 and 1, each with another play,
    // then to 0, which makes three in all. A count already running is kept, not raised.
    if (loops > 1) _playsLeft.try_emplace(std::string(soundId), loops);
    sounds()->playSoundInstance(sound, std::string(soundId), 0, volume);
}

void ExternalSoundManager::onSoundCompleted(Object*, const std::string& soundId) {
    const auto found = _playsLeft.find(soundId);
    // Other sounds complete here too, and so do those played once; neither has a count.
    if (found == _playsLeft.end()) return;
    if (--found->second > 0)
        sounds()->playSoundInstance(_loaded[soundId], soundId);
    else
        _playsLeft.erase(found);
}

void ExternalSoundManager::stopSound(std::string_view soundId) {
    // The count goes first, so that a completion reported by the stop finds nothing to repeat.
    _playsLeft.erase(std::string(soundId));
    sounds()->stopSoundById(soundId);
}

/// "" when it has no music.
std::string ExternalSoundManager::pathOf(std::string_view soundId) const {
    return _paths && !soundId.empty() ? _paths->getLocalPath(soundId) : "";
}

void ExternalSoundManager::playMusic(std::string_view soundId, double fadeDuration) {
    const std::string path = pathOf(soundId);
    if (!path.empty()) AllPlatformMusicManager::getInstance()->playLoop(path, fadeDuration);
}

void ExternalSoundManager::stopMusic(std::string_view soundId) {
    const std::string path = pathOf(soundId);
    if (!path.empty()) AllPlatformMusicManager::getInstance()->stop(path);
}

void ExternalSoundManager::dispose() {
    // From here on nothing is repeated: a sound that is playing ends with its present round.
    sounds()->soundCompletedWithId.removeListener(on<&ExternalSoundManager::onSoundCompleted>(this));
    _playsLeft.clear();
    _loaded.clear();
    _assets = nullptr;
    _paths = nullptr;
}

}  // namespace game

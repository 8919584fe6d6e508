#pragma once
#include <map>

#include "game/app/Framework.h"
#include "game/kit/sound/IExternalSoundManager.h"
#include "game/kit/sound/IFilePathProvider.h"
#include "platform/Audio.h"

namespace game {

/// Sounds that lie in an asset manager under their ids, and music files. What plays when it is disposed goes
/// on.
class ExternalSoundManager : public Object, public IExternalSoundManager {
public:
    explicit ExternalSoundManager(AssetManager* assets, IFilePathProvider* paths = nullptr);

    void playSoundById(std::string_view soundId, int loops = 1, std::optional<double> volume = {}) override;
    void stopSound(std::string_view soundId) override;

    void playMusic(std::string_view soundId, double fadeDuration = 1) override;
    void stopMusic(std::string_view soundId) override;

    void dispose() override;
    bool isDisposed() const override { return !_assets; }

protected:
    void build() override;
    bool hasEnded() const override { return isDisposed(); }

private:
    platform::Sound* find(std::string_view soundId);
    void onSoundCompleted(Object*, const std::string& soundId);
    std::string pathOf(std::string_view soundId) const;

    Ref<AssetManager> _assets;
    Ref<IFilePathProvider> _paths;
    std::map<std::string, Ref<platform::Sound>, std::less<>> _loaded;
    std::map<std::string, int, std::less<>>
        _playsLeft;  // of sounds that are repeated, with the one that plays
};

}  // namespace game

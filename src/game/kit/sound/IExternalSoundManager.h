#pragma once
#include <limits>
#include <optional>
#include <string_view>

#include "game/kit/flows/IDisposable.h"

namespace game {

/// Sounds and music of a downloaded event, by their ids.
class IExternalSoundManager : public IDisposable {
public:
    static constexpr int UNTIL_STOPPED = std::numeric_limits<int>::max();

    /// So many times in all.
    virtual void playSoundById(std::string_view soundId, int loops = 1,
                               std::optional<double> volume = {}) = 0;
    virtual void stopSound(std::string_view soundId) = 0;

    virtual void playMusic(std::string_view soundId, double fadeDuration = 1) = 0;
    virtual void stopMusic(std::string_view soundId) = 0;

protected:
    virtual ~IExternalSoundManager() = default;
};

}  // namespace game

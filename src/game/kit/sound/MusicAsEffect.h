#pragma once
#include "game/app/Framework.h"
#include "platform/Audio.h"

namespace game {

/// Stands in where the device has no player of music: the whole piece is kept in memory, as an effect. That
/// has an end, after the second time.
class MusicAsEffect : public platform::MusicPlayer {
public:
    /// Not when it is stopped.
    Callback<> onEnded;

    bool play(platform::Root root, const platform::Path& path) override;
    void stop() override;
    void setVolume(double volume) override;

private:
    platform::Audio::Voice _channel = 0;
    double _volume = 1;
};

}  // namespace game

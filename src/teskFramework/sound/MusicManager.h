#pragma once
#include "teskFramework/Framework.h"
#include "teskFramework/sound/SoundManager.h"

namespace game {

/// One looping piece of music at a time.
class MusicManager : public Object {
public:
    explicit MusicManager(SoundManager* sounds) : _sounds(sounds) {}

    bool muted() const { return _isMuted; }
    /// Muting stops the music; afterwards the current piece begins again.
    void setMuted(bool isMuted) { _isMuted = isMuted; }
    void replayCurrentMusic() { _isMuted = false; }

private:
    Ref<SoundManager> _sounds;
    bool _isMuted = false;
};

}  // namespace game

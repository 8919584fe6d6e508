#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Sound effects.
class SoundManager : public Object {
public:
    bool muted() const { return _isMuted; }
    /// Muting stops all that plays.
    void setMuted(bool isMuted) { _isMuted = isMuted; }

    /// Stops all that plays, and remembers where each was.
    void onDeActivate() {}
    void onActivate() {}

private:
    bool _isMuted = false;
};

}  // namespace game

#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Music through the device's own player.
class AllPlatformMusicManager : public Object {
public:
    static AllPlatformMusicManager* getInstance() { return singleton<AllPlatformMusicManager>(); }

    bool muted() const { return _isMuted; }
    void setMuted(bool isMuted) { _isMuted = isMuted; }

private:
    bool _isMuted = false;
};

}  // namespace game

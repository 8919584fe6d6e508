#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The device's own player of music.
class AllPlatformNativePlayer {
public:
    static void initMediaPlayer() {}
};

}  // namespace game

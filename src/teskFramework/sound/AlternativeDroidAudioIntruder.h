#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Whether music goes through the device's own player, which needs no memory for it. So far it doesn't.
class AlternativeDroidAudioIntruder {
public:
    static void initialise() {}
    static bool isMusicAvailable() { return false; }
    static void stopMusic() {}
};

}  // namespace game

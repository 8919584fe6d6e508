#pragma once
#include "teskFramework/abstract/Singleton.h"

namespace game {

/// What differs from device to device: the back key.
class Platform : public Singleton {
public:
    static void init() { singleton<Platform>(); }
};

}  // namespace game

#pragma once
#include "game/kit/device/AndroidBackButton.h"

namespace game {

/// What differs from device to device: the back key.
class Platform : public Singleton {
public:
    static void init() { AndroidBackButton::getInstance(); }
};

}  // namespace game

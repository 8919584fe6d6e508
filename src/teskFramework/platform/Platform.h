#pragma once
#include "teskFramework/platform/AndroidBackButton.h"

namespace game {

/// What differs from device to device: the back key.
class Platform : public Singleton {
public:
    static void init() { AndroidBackButton::getInstance(); }
};

}  // namespace game

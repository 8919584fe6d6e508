#pragma once
#include "core/EventSender.h"

namespace game {

/// Tells when it is destroyed.
class IDestroyListenable {
public:
    virtual core::EventSender<>& onDestroyed() = 0;

protected:
    ~IDestroyListenable() = default;
};

}  // namespace game

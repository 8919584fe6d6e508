#pragma once
#include "game/kit/flows/IDisposable.h"

namespace game {

/// What a control shows while a finger is on it. Whoever takes the touches drives it, and disposes it.
class ITouchEffectProcessor : public IDisposable {
public:
    virtual void onTouchBegan() = 0;
    virtual void onTouchEnded() = 0;

protected:
    ~ITouchEffectProcessor() = default;
};

}  // namespace game

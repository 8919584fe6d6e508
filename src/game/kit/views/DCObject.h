#pragma once
#include "engine/anim/Clock.h"
#include "game/app/Framework.h"

namespace game {

/// A delayed call with the clock that runs it.
class DCObject : public Object {
public:
    DCObject(DelayedCall* call, Clock* clock) : delayedCall(call), currJuggler(clock) {}

    Ref<DelayedCall> delayedCall;
    Ref<Clock> currJuggler;

    /// Cancels the call, unless it has run already.
    void destroy();
};

}  // namespace game

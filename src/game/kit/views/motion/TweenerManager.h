#pragma once
#include "engine/anim/Tween.h"
#include "game/app/Framework.h"

namespace game {

/// Tweens that a paused level doesn't stop: fades of sound, waits between two hints.
class TweenerManager {
public:
    /// Even, unless it is given a curve: TweenerManager::tween(music).to(VOLUME, 0).delay(1).onComplete(…).
    /// With nothing to move it is a timer.
    static Tween& tween(Object* target, double time = 1);
    /// Leaves the target as it is and reports no end.
    static void removeTweens(const Object* target);
};

}  // namespace game

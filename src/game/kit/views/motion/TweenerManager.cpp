/*
 * Runs tweens on the display's path clock; tweens begun on another clock aren't reached by
 * `removeTweens` here.
 */
#include "game/kit/views/motion/TweenerManager.h"

#include "engine/Display.h"

namespace game {

Tween& TweenerManager::tween(Object* target, double time) {
    return global<Display>()->pathClock()->tween(target, time).ease("linear");
}

void TweenerManager::removeTweens(const Object* target) {
    global<Display>()->pathClock()->removeTweens(target);
}

}  // namespace game

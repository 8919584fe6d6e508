#include "game/kit/views/motion/LingeringShade.h"

#include "engine/anim/Tween.h"
#include "game/app/Application.h"
#include "game/kit/views/motion/TransitionsTesk.h"

namespace game {

void letLinger(Node* shade) {
    constexpr double AS_DIALOGS_DARKEN = 0.25;  // seconds
    globalClock()->removeTweens(shade);
    shade->setTouchable(false);
    globalClock()
        ->tween(shade, AS_DIALOGS_DARKEN)
        .to(ALPHA, 0)
        .ease(TransitionsTesk::linger)
        .onComplete(on(shade, [shade] { free(shade); }));
}

}  // namespace game

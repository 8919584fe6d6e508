/*
 * Fades a shade out along the `linger` curve and frees it at the end.
 */
#include "game/kit/views/motion/LingeringShade.h"

#include "engine/anim/Tween.h"
#include "game/app/Application.h"
#include "game/kit/views/QuickView.h"
#include "game/kit/views/motion/TransitionsTesk.h"

namespace game {

namespace {

void fade(Node* shade, const Callback<>& then) {
    constexpr double AS_DIALOGS_DARKEN = 0.25;  // seconds
    // An older tween would go on moving the same alpha.
    globalClock()->removeTweens(shade);
    // What is fading must not catch touches meant for what comes after.
    shade->setTouchable(false);
    globalClock()
        ->tween(shade, AS_DIALOGS_DARKEN)
        .to(ALPHA, 0)
        .ease(TransitionsTesk::linger)
        .onComplete(then);
}

}  // namespace

void letLinger(Node* shade) {
    fade(shade, on(shade, [shade] { free(shade); }));
}

void letLinger(QuickView* shade) {
    // The content is what fades, but the view that owns it is freed.
    fade(shade->content(), on(shade, [shade] { free(shade); }));
}

}  // namespace game

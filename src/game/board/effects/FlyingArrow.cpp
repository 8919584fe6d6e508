/*
 * Shows a line clear with two elements, the arrow and the flash of a hit. Each starts all its
 * tweens in `build()`, lined up by delays, and the last one destroys it.
 */
#include "game/board/effects/FlyingArrow.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/names/common.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void FlyingArrow::build() {
    constexpr double FADE_TIME = 0.12;
    BoardElement::build();
    const auto [direction, origin, start, end, glideTime, runTime] = _course;
    createContent(loc()->layers->effect, origin);
    // The movie is turned from `RIGHT`, one quarter for each step in the order of `Direction`.
    const double quarterTurns = static_cast<int>(direction) - static_cast<int>(Direction::RIGHT);
    loopMovie(common::csoss_bomb_eff1, {.scale = 1.25 / loc()->blockScale, .rotation = 90 * quarterTurns});

    // It flies on for a moment beyond the edge, and goes out there.
    const Point beyond = end + (end - start) * (FADE_TIME / runTime);
    // Without a glide the arrow runs from where it was created, at the origin.
    if (glideTime > 0) tween(content(), glideTime).to(X, start.x).to(Y, start.y);
    // The added way matches the added time, so the speed stays the same: with a `runTime` of 0.6
    // it goes 20% further. `runTime` must not be 0.
    tween(content(), runTime + FADE_TIME).delay(glideTime).to(X, beyond.x).to(Y, beyond.y);
    tween(content(), FADE_TIME)
        .delay(glideTime + runTime)
        .to(ALPHA, 0)
        .onComplete(on<&FlyingArrow::destroy>(this));
}

void ArrowTrace::build() {
    constexpr double FLASH_TIME = 7 / 60.0, FADE_TIME = 0.3;
    BoardElement::build();
    createContent(loc()->layers->effect, _place);
    addChild(ImageUtil::createStaticMovie(common::bomb_e3, app()->gameLib))->alignPivot();

    const double scale = loc()->blockScale;
    content()->setScale(0.42 * scale);
    tween(content(), FLASH_TIME).to(SCALE, 1.11 * scale);
    tween(content(), FADE_TIME)
        .delay(FLASH_TIME)
        .to(SCALE, 1.53 * scale)
        .to(ALPHA, 0)
        .onComplete(on<&ArrowTrace::destroy>(this));
}

}  // namespace game

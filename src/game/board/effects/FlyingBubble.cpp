/*
 * Lets a bubble rise at a speed drawn by chance while it wobbles and fades; the end of the rise
 * destroys it.
 */
#include "game/board/effects/FlyingBubble.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/names/common.h"

namespace game {

void FlyingBubble::build() {
    constexpr double WOBBLE_TIME = 4 / 3.0, FADE_TIME = 1;
    BoardElement::build();
    createContent(loc()->layers->effect, _place);
    addPicture(common::bubble);

    Chance& chance = loc()->showChance;
    const double speed = chance.between(120, 300), wait = chance.between(5, 10) / 10.0;
    // Rise and fade end together: at speed 200 and a wait of 0.5, it climbs 300 in 1.5 seconds.
    const double life = wait + FADE_TIME;
    tween(content(), life).to(Y, _place.y - speed * life).onComplete(on<&FlyingBubble::destroy>(this));
    tween(content(), WOBBLE_TIME).to(SCALE_X, 1.05).to(SCALE_Y, 0.95).repeat(0, true);
    tween(content(), FADE_TIME).delay(wait).to(ALPHA, 0);
}

}  // namespace game

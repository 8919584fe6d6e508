/*
 * Shows a score as text that grows while it rises, rises on more slowly, then fades and is
 * destroyed.
 */
#include "game/board/effects/FlyingScore.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void FlyingScore::build() {
    constexpr double GROW_TIME = 0.2, RISE_TIME = 28 / 60.0, FADE_TIME = 10 / 60.0;
    BoardElement::build();
    createContent(loc()->layers->score, _place);
    content()->setScale(loc()->blockScale);
    addChild(makeTextAround({}, std::to_string(_score), 52, {.font = std::string(TextUtil::SCORE)}));

    tween(content(), GROW_TIME).to(Y, _place.y - 44).to(SCALE, 1.44 * loc()->blockScale);
    // Both heights count from the starting place, so this part adds 58 to the first 44.
    tween(content(), RISE_TIME).delay(GROW_TIME).to(Y, _place.y - 102);
    tween(content(), FADE_TIME)
        .delay(GROW_TIME + RISE_TIME)
        .to(ALPHA, 0)
        .onComplete(on<&FlyingScore::destroy>(this));
}

}  // namespace game

/*
 * Shows one piece as it goes: its picture, with an ice picture over it if there is one, swells and
 * tilts on the tile layer for ten frames of a sixtieth of a second. The end of that tween destroys
 * the element. The burst is a separate MovieEffect at the same place, so it doesn't depend on this
 * element's life.
 */
#include "game/board/effects/TileDisappearing.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/MovieEffect.h"
#include "game/board/effects/names/common.h"
#include "game/board/pieces/TileFactory.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

void TileDisappearing::build() {
    constexpr double SWELL_TIME = 10 / 60.0;
    BoardElement::build();
    createContent(loc()->layers->tile, _place);
    addPicture(TileFactory::getTileStrByNum(_colorNum));
    // Some colours may have no ice picture; an empty name then adds nothing.
    if (const PictureName ice = TileFactory::getIceImageByNum(_colorNum); !ice.empty())
        addPicture(ice, {.scale = 2});
    tween(content(), SWELL_TIME)
        .to(SCALE, 1.16)
        .to(ROTATION, toRadians(-10))
        .onComplete(on<&TileDisappearing::destroy>(this));
    show<MovieEffect>(common::match_anim, _place, loc()->layers->tile);
}

}  // namespace game

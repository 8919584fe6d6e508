#include "game/events/build/level/FlyingResource.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/MovieEffect.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/common.h"

namespace game {

FlyingResource::FlyingResource(Point onBoard, Point onScreen, Callback<> landed)
    : FlyingTile({TileCardEventResource, onBoard, onScreen}, TileCardEventResource,
                 lengthOf(common::match_anim_task)),
      _start(onBoard),
      _landed(std::move(landed)) {}

void FlyingResource::build() {
    constexpr double FRAME = 1 / 60.0;
    FlyingTile::build();
    show<MovieEffect>(common::match_anim_task, _start, loc()->layers->tile);
    tween(content(), 4 * FRAME).to(SCALE, 1.32).to(ROTATION, toRadians(10));
    tween(content(), 3 * FRAME).delay(4 * FRAME).to(SCALE, 1.23);
}

void FlyingResource::destroy() {
    if (!isDisposed()) std::exchange(_landed, {})();
    FlyingTile::destroy();
}

}  // namespace game

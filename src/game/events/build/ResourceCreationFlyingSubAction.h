#pragma once
#include "game/board/BoardElement.h"
#include "game/board/GameLocation.h"

namespace game {

/// Not built yet: a resource of the card event is thrown from a place on the board to its panel. For now it
/// only counts.
class ResourceCreationFlyingSubAction : public BoardElement {
public:
    explicit ResourceCreationFlyingSubAction(Point /*position*/) {}

private:
    void build() override {
        loc()->goals->addCountToElementTask(TileCardEventResource, Goals::BOTH);
        destroy();
    }
};

}  // namespace game

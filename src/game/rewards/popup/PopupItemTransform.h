#pragma once
#include <vector>

#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// The grid in which gifts stand in a bubble.
struct PopupItemTransform {
    static constexpr double CELL_SIZE = 160, CELL_DISTANCE = 20, CELL_COLLECTION_DISTANCE = 20;

    std::vector<Point> positions;  // of the cells' upper left corners
    double elementsWidth = 0, elementsHeight = 0;

    static size_t getCols(size_t count);
    static PopupItemTransform getElementTransform(const std::vector<GiftData>& gifts);
};

}  // namespace game

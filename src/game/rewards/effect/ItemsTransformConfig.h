#pragma once
#include <string_view>
#include <vector>

#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"

namespace game {

/// Where the items of a reward stand, from the middle of the present, and how large they are.
class ItemsTransformConfig {
public:
    ItemsTransformConfig() = delete;

    /// No more are shown, though all are granted.
    static constexpr size_t MOST_ITEMS = 25;

    /// Around a present there is room for nine; more stand as if there were none.
    static std::vector<Point> getPositionsAroundPresent(size_t count);
    static std::vector<Point> getPositionsForNonChestByCount(size_t count);
    /// In rows and columns.
    static std::vector<Point> getPositionForThreeInRow(size_t count, const Rectangle& bounds);
    static double getItemScale(std::string_view name, size_t totalCount);
};

}  // namespace game

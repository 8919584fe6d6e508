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
    /// More cover it.
    static constexpr size_t MOST_AROUND_A_PRESENT = 10;

    /// From ten on they stand as if there were no present.
    static std::vector<Point> getPositionsAroundPresent(size_t count);
    static std::vector<Point> getPositionsForNonChestByCount(size_t count);
    /// In rows and columns.
    static std::vector<Point> getPositionForThreeInRow(size_t count, const Rectangle& bounds);
    static double getItemScale(std::string_view name, size_t totalCount);
    /// Counts shrink with their items, as far as they can be read.
    static double getCounterScale(size_t totalCount);
};

}  // namespace game

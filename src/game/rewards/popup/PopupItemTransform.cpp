/*
 * Reckons where each gift of a bubble stands, row by row, and how large the whole grid is.
 */
#include "game/rewards/popup/PopupItemTransform.h"

#include "game/rewards/BoosterUtil.h"

namespace game {

// Up to five stand in one row. Beyond that it is half of them, rounded up, and at most five: 6
// give 3 columns, 7 give 4, and 11 give 5 with a third row. None give 3, so the result is never
// zero.
size_t PopupItemTransform::getCols(size_t count) {
    constexpr size_t MOST = 5;
    return count > 0 && count <= MOST ? count : std::clamp<size_t>((count + 1) / 2, 3, MOST);
}

PopupItemTransform PopupItemTransform::getElementTransform(const std::vector<GiftData>& gifts) {
    const double margin =
        std::ranges::any_of(gifts, BoosterUtil::isCollectionBooster) ? CELL_COLLECTION_DISTANCE : 0;
    // One collection booster widens all cells. The step is then 220 by 200 instead of 180 by 180,
    // as the margin counts on both sides of a cell but only once between rows; the first row's
    // upper margin is added below.
    const Point step{CELL_SIZE + CELL_DISTANCE + 2 * margin, CELL_SIZE + CELL_DISTANCE + margin};
    const size_t columns = getCols(gifts.size());

    PopupItemTransform grid;
    for (size_t index = 0; index < gifts.size(); ++index) {
        const size_t column = index % columns, row = index / columns;
        const Point corner{static_cast<double>(column) * step.x, margin + static_cast<double>(row) * step.y};
        grid.positions.push_back(corner + Point{margin, 0});
        grid.elementsWidth = std::max(grid.elementsWidth, corner.x + step.x);
        grid.elementsHeight = corner.y + step.y;
    }
    return grid;
}

}  // namespace game

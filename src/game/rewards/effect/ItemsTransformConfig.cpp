/*
 * Answers where the items of a reward stand and how large they are, from their number alone apart
 * from each item's own scale. Small numbers have hand-set places in two tables, one that leaves
 * room for a present and one that doesn't; larger ones fall through to a computed grid. Items
 * shrink in steps as their number grows, and counters follow the same steps but stay within full
 * size.
 */
#include "game/rewards/effect/ItemsTransformConfig.h"

#include "game/rewards/Bonus.h"

namespace game {

namespace {

// clang-format off
const std::vector<Point> REWARD_POSITIONS[] = {
    {},
    {{0, -466}},
    {{-210, -420}, {210, -420}},
    {{-340, -364}, {0, -466}, {340, -364}},
    {{-440, -94}, {-190, -420}, {190, -420}, {440, -94}},
    {{-400, -94}, {-300, -364}, {0, -466}, {300, -364}, {400, -94}},
    {{-400, 26}, {-190, -344}, {190, -344}, {400, 26}, {190, 372}, {-190, 372}},
    {{-400, 26}, {-300, -288}, {0, -390}, {300, -288}, {400, 26}, {190, 372}, {-190, 372}},
    {{-400, 26}, {-300, -288}, {0, -390}, {300, -288}, {400, 26}, {300, 320}, {0, 456}, {-300, 320}},
    {{-400, 26}, {-300, -288}, {0, -390}, {300, -288}, {400, 26}, {340, 320}, {130, 456}, {-130, 456}, {-340, 320}},
};

// The index is the number of items, so each row must hold as many points as its index. The last
// row is for 11, and the grid takes over from 12.
const std::vector<Point> NO_CHEST_POSITIONS[] = {
    {},
    {{0, -26}},
    {{-210, -26}, {210, -26}},
    {{-340, -10}, {0, -120}, {340, -10}},
    {{-440, 110}, {-190, -220}, {190, -220}, {440, 110}},
    {{-340, 26}, {0, -210}, {340, 26}, {190, 350}, {-190, 350}},
    {{-400, 26}, {-190, -300}, {190, -300}, {400, 26}, {190, 352}, {-190, 352}},
    {{-400, 26}, {-300, -244}, {0, -346}, {300, -244}, {400, 26}, {190, 352}, {-190, 352}},
    {{-400, 26}, {-300, -244}, {0, -346}, {300, -244}, {400, 26}, {300, 300}, {0, 436}, {-300, 300}},
    {{-400, 26}, {-300, -244}, {0, -346}, {300, -244}, {400, 26}, {340, 300}, {130, 436}, {-130, 436}, {-340, 300}},
    {{-400, 26}, {-340, -300}, {-130, -436}, {130, -436}, {340, -300}, {440, 26}, {340, 300}, {130, 436}, {-130, 436},
     {-340, 300}},
    {{-400, 26}, {-340, -300}, {-130, -436}, {130, -436}, {340, -300}, {440, 26}, {340, 300}, {130, 436}, {-130, 436},
     {-340, 300}, {0, 26}},
};
// clang-format on

/// Columns and rows.
std::pair<int, int> getMatrixSizeByPrizeCount(size_t count) {
    // Each size has room for its count up to 25: 12 fit 4 by 3, 13 to 15 fit 5 by 3, 16 to 20 fit
    // 5 by 4, and more need 5 by 5.
    if (count <= 6) return {3, 2};
    if (count < 12 || count > 20) return {5, 5};
    if (count == 12) return {4, 3};
    return {5, count <= 15 ? 3 : 4};
}

/// In percent.
int getScaleOffsetByCount(size_t count) {
    // The first limit that isn't exceeded wins, so the limits must rise. 9 items get 12, 10 to 12
    // get 10, 13 get -20.
    constexpr std::pair<size_t, int> UP_TO[] = {{8, 20}, {9, 12}, {12, 10}, {20, -20}};
    for (const auto& [most, offset] : UP_TO)
        if (count <= most) return offset;
    return -40;
}

}  // namespace

std::vector<Point> ItemsTransformConfig::getPositionsAroundPresent(size_t count) {
    return count < std::size(REWARD_POSITIONS) ? REWARD_POSITIONS[count]
                                               : getPositionsForNonChestByCount(count);
}

std::vector<Point> ItemsTransformConfig::getPositionsForNonChestByCount(size_t count) {
    // FlyingBoostersController cuts its entries to MOST_ITEMS before it asks, so its calls stay
    // within this limit.
    if (count > MOST_ITEMS) throw Error("To more prizes.");
    if (count < std::size(NO_CHEST_POSITIONS)) return NO_CHEST_POSITIONS[count];
    return getPositionForThreeInRow(count, {-550, -400, 800, 600});
}

std::vector<Point> ItemsTransformConfig::getPositionForThreeInRow(size_t count, const Rectangle& bounds) {
    const auto [columns, rows] = getMatrixSizeByPrizeCount(count);
    // With a negative x the cells reach from x to the value of width, here from -550 to 800. For
    // 12 items that is 1350 / 4, rounded to 338, and 1000 / 3, rounded to 333.
    const double width = std::round(std::trunc(std::abs(bounds.x) + std::abs(bounds.width)) / columns);
    const double height = std::round(std::trunc(std::abs(bounds.y) + std::abs(bounds.height)) / rows);
    std::vector<Point> points;
    for (int index = 0; index < static_cast<int>(count); ++index) {
        // Rows fill from the left, so 13 items in 5 columns leave the last two cells of the third
        // row empty. Each point is the upper left corner of its cell.
        const int column = index % columns, row = index / columns;
        const Point point{std::trunc(bounds.x + column * width), std::trunc(bounds.y + row * height)};
        points.push_back(point == Point{} ? Point{2, 2} : point);  // an item needs a way to come out
    }
    return points;
}

double ItemsTransformConfig::getItemScale(std::string_view name, size_t totalCount) {
    // 12 items are shown at 1.1 times their own scale, 25 at 0.6 times.
    return Bonus::lookOf(name).asReward.scale * (100 + getScaleOffsetByCount(totalCount)) / 100;
}

double ItemsTransformConfig::getCounterScale(size_t totalCount) {
    // Up to 12 items the sum is above 100 and is capped at 1. For 13 to 20 it gives 0.88, for more
    // 0.68.
    return std::min(1.0, (108 + getScaleOffsetByCount(totalCount)) / 100.0);
}

}  // namespace game

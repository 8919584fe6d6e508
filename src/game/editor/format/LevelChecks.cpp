/*
 * Looks for reasons not to accept a level and returns them as texts for the user. Each helper
 * answers one question about the level data, and canSaveLevel puts the answers into a table and
 * collects the texts of those that hold. Several can come back at once, in the table's order, and
 * an empty list means that no check failed.
 */
#include "game/editor/format/LevelChecks.h"

#include <algorithm>

#include "game/board/Goals.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/obstacles/Gift.h"

namespace game {

namespace {

constexpr int MOST_GOALS = 4, MOST_COLORS = 6;

/// Those that the panel will show.
long goalCount(const LevelData& level) {
    const std::vector<Goal> goals = goalsOf(level);
    return std::ranges::count_if(goals, [](const Goal& goal) { return goal.goalCount > 0; });
}

bool lacksCones(const LevelData& level) {
    // A level without cones lacks nothing; one with cones needs an element task that carries their
    // number.
    return Census(level)[TileBaseCone] > 0 &&
           !std::ranges::count(level.elementTasks, TileBaseCone, &ElementTask::colorNum);
}

bool lacksBubbles(const LevelData& level) {
    // A bubble goal or a bubble already placed settles it. Only without both is the floor searched
    // for a generator.
    if (level.bubble.count > 0 ||
        std::ranges::count(level.otherTilesData, PlacedType::BUBBLE, &OtherTileData::tType))
        return false;
    for (const auto& row : level.tileMatrixArray)
        for (const int code : row)
            if (CellPlan::ofCode(code).floor.isBubbleGenerator()) return true;
    return false;
}

bool hasGiftWithoutSnow(const LevelData& level) {
    return std::ranges::any_of(level.otherTilesData, [&](const OtherTileData& entry) {
        if (entry.tType != PlacedType::GIFT) return false;
        const auto& shape = GiftFactory::shapeOf(entry.colorNum);
        const bool isTurned =
            entry.sockCount == Gift::ROTATE_CLOCKWISE || entry.sockCount == Gift::ROTATE_COUNTER_CLOCKWISE;
        // A quarter turn swaps the sides: a shape of 1 row and 2 columns then covers 2 rows and 1
        // column.
        const Cell size = isTurned ? Cell{shape.columns, shape.rows} : Cell{shape.rows, shape.columns};
        // One cell with snow is enough; the gift is reported only if all the cells under it are
        // bare.
        for (int i = 0; i < size.i; ++i)
            for (int j = 0; j < size.j; ++j)
                if (CellPlan::at(level, {entry.i + i, entry.j + j}).floor.hasSnow()) return false;
        return true;
    });
}

bool hasTooFewColors(const LevelData& level) {
    // Compares all entries with the first: {2, 2, 2} counts 3 of 3 and is too few, {2, 2, 5}
    // counts 2 of 3 and passes. The test for empty comes first because colors[0] needs an entry.
    return level.colors.empty() ||
           std::ranges::count(level.colors, level.colors[0]) == std::ssize(level.colors);
}

}  // namespace

std::vector<std::string> canSaveLevel(const LevelData& level) {
    const auto& [one, two, three] = level.percents;
    // All the conditions are worked out as the table is built, so no helper may rely on an earlier
    // check having passed. The scores must rise strictly: 100, 200, 200 is refused.
    const std::pair<bool, const char*> checks[] = {
        {goalCount(level) == 0, "Add task now 0"},
        {goalCount(level) > MOST_GOALS, "Too much tasks"},
        {lacksCones(level), "Add cones to goals"},
        {lacksBubbles(level), "Add bubbles to goals"},
        {hasGiftWithoutSnow(level), "Add snow on gifts"},
        {level.colors.size() > MOST_COLORS, "7 colors can not be available"},
        {!(three > two && two > one), "Start scores values wrong. must be s3 > s2 > s1"},
        {hasTooFewColors(level), "Add colors"},  // a single one would fall into lines for ever
    };
    std::vector<std::string> faults;
    for (const auto& [isSo, text] : checks)
        if (isSo) faults.emplace_back(text);
    return faults;
}

}  // namespace game

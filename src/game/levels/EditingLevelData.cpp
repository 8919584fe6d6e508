/*
 * Fills the editor's level from two sources: settings, goals and gifts from an existing level, and
 * the board from what stands in the matrices.
 */
#include "game/levels/EditingLevelData.h"

#include "game/app/AppData.h"
#include "game/board/Grid.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/pieces/Tile.h"

namespace game {

Ref<EditingLevelData> EditingLevelData::createFromLevelData(const LevelData& levelData) {
    const auto editing = make<EditingLevelData>();
    // Through the base class, so the assignment copies the level's part and leaves
    // `isPriorityData` false.
    LevelData& level = *editing;
    level = levelData;
    level.author = appData()->personName;
    level.id = level.version = level.levelPackId = 0;
    level.levelPackName.clear();
    level.tileMatrixArray.clear();
    std::erase_if(level.otherTilesData,
                  [](const OtherTileData& piece) { return piece.tType != PlacedType::GIFT; });
    appData()->levelNum = level.num;
    return editing;
}

void EditingLevelData::takeBoard(const BackMatrix& backMatrix, const TileMatrix& tileMatrix) {
    layInto(*this, backMatrix, tileMatrix);
    // Drops fixed-tile entries whose tile on the board isn't fixed, which leaves those colours to
    // chance. Bombs stay either way, as do entries of other kinds.
    std::erase_if(otherTilesData, [&](const OtherTileData& piece) {
        if (!setupOf(piece).isFixedTile || isBomb(piece.colorNum)) return false;
        return !tileMatrix.getValue({piece.i, piece.j})->isFixedTile;
    });
}

int EditingLevelData::getColorTaskCount() const {
    return static_cast<int>(
        std::ranges::count_if(elementTasks, [](const ElementTask& goal) { return goal.count > 0; }));
}

bool EditingLevelData::isConeInColorTasks() const {
    // Counts a cone goal even if its count is 0, unlike `getColorTaskCount`.
    return std::ranges::count(elementTasks, TileBaseCone, &ElementTask::colorNum);
}

}  // namespace game

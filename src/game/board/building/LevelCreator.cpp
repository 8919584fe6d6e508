#include "game/board/building/LevelCreator.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/building/BoardFrame.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/obstacles/Chimneys.h"
#include "game/board/obstacles/Gifts.h"
#include "game/board/turn/TileManager.h"

namespace game {

LevelCreator::LevelCreator(GameLocation& board) : _board(board), _level(board.levelData) {
    std::ranges::copy_if(_level.otherTilesData, std::back_inserter(_entries),
                         [&](const OtherTileData& entry) { return isUsable(entry, _level); });
}

void LevelCreator::create() {
    createBackTiles();
    planColors();
    planFixedTiles();
    avoidLines();
    planSpecialTiles();
    createTiles();
    if (_board.race) _board.race->lay(_board.tileMatrix);
    createGifts();
    createTaskData();
    for (Tile* tile : _board.tileMatrix.tiles()) tile->onLevelCreated();
    createChimneys();
    if (_board.setup.hasShow) drawBoardFrame(_board.backMatrix, *_board.layers->backMeshBatch);
}

void LevelCreator::createBackTiles() {
    for (Cell cell : _board.backMatrix.cells()) {
        const CellPlan plan = CellPlan::at(_level, cell);
        if (!plan.isHole) _board.backMatrix.setValue(cell, make<BackTile>(cell, plan.floor));
        if (plan.floor.hasDropDownPlace) _board.innerBackChimneys.push_back(cell);
    }
}

// ---- the plan

TileSetup& LevelCreator::planAt(Cell cell) { return _plan[cell.i * _level.colCount() + cell.j]; }

int LevelCreator::kindAt(Cell cell) const {
    return _board.tileMatrix.contains(cell) ? _plan[cell.i * _level.colCount() + cell.j].tileNum : 0;
}

void LevelCreator::planColors() {
    for (Cell cell : _board.tileMatrix.cells()) {
        const CellPlan plan = CellPlan::at(_level, cell);
        const int kind =
            plan.piece == CellPlan::ANY_COLOR ? _board.tileManager->getRandomTileColor() : plan.piece;
        _plan.push_back(
            {.cell = cell, .tileNum = kind, .lockNum = plan.lockNum, .howCreated = BombOrigin::LEVEL});
    }
}

void LevelCreator::planFixedTiles() {
    for (const OtherTileData& entry : _entries) {
        TileSetup& setup = planAt({entry.i, entry.j});
        if (entry.tType == PlacedType::BUBBLE) setup.hasBubble = true;
        if (entry.tType != PlacedType::FIXED_TILE) continue;
        setup.tileNum = entry.colorNum;
        setup.isFixedTile = true;
    }
}

/// A line that stays after all is cleared by the first cascade.
void LevelCreator::avoidLines() {
    constexpr int MOST_DRAWS = 15;
    for (TileSetup& setup : _plan)
        for (int draws = 0; draws < MOST_DRAWS && !setup.isFixedTile && !canAddItem(setup.cell); ++draws)
            setup.tileNum = _board.tileManager->getRandomTileColor();
}

bool LevelCreator::canAddItem(Cell cell) const {
    const int kind = kindAt(cell);
    const auto completesLine = [&](int down, int right) {
        const auto isAlike = [&](int steps) {
            return kindAt(cell + Cell{down * steps, right * steps}) == kind;
        };
        return (isAlike(-1) && (isAlike(-2) || isAlike(1))) || (isAlike(1) && isAlike(2));
    };
    return !isColorOrCup(kind) || !(completesLine(1, 0) || completesLine(0, 1));
}

/// Each takes the place of what was planned. Of that, some keep the bubble.
void LevelCreator::planSpecialTiles() {
    for (const OtherTileData& entry : _entries) {
        TileSetup setup = setupOf(entry);
        if (setup.tileNum == 0 || setup.isFixedTile) continue;
        const TileTraits& traits = TileFactory::traitsOf(setup.tileNum);
        setup.hasBubble =
            canWearBubble(setup.tileNum) && kindAt(setup.cell) != 0 && planAt(setup.cell).hasBubble;
        for (int i = 0; i < traits.rows; ++i)
            for (int j = 0; j < traits.columns; ++j) planAt(setup.cell + Cell{i, j}).tileNum = 0;
        planAt(setup.cell) = setup;
    }
}

// ---- the board

/// Of two that overlap, the upper one stays. In a hole a piece brings its floor, as in the editor.
void LevelCreator::createTiles() {
    for (const TileSetup& setup : _plan)
        if (setup.tileNum != 0 && !_board.tileMatrix.hasValue(setup.cell))
            _board.tileManager->createTile(setup);
    for (Cell cell : _board.tileMatrix.cells())
        if (_board.tileMatrix.hasValue(cell) && !_board.backMatrix.hasValue(cell))
            _board.backMatrix.setValue(cell, make<BackTile>(cell));
}

void LevelCreator::createGifts() {
    _board.gifts = _board.own(make<Gifts>());
    for (const OtherTileData& entry : _entries)
        if (entry.tType == PlacedType::GIFT)
            _board.gifts->add({entry.i, entry.j}, entry.colorNum, entry.sockCount);
}

void LevelCreator::createTaskData() {
    const Census laid(_level);
    const auto spawnerOf = [&](const SpawnerData& data, int goal) {
        return Spawner{.data = data,
                       .leftAdditionCount = data.count,
                       .onStageCount = laid[goal],
                       .value = _board.chance.between(data.minMoves, data.maxMoves)};
    };
    _board.spawners = {spawnerOf(_level.bubble, TileBubble), spawnerOf(_level.cookies, TileFirstCookiesId),
                       spawnerOf(_level.dropDown, TileDropDown1), spawnerOf(_level.dropDown2, TileDropDown2)};
    _board.hits.bubble.goal = laid[TileBubble] + _level.bubble.count;
    // Cookies that lie there from the beginning add their own.
    _board.hits.cookies.goal += 2 * _level.cookies.count;
}

void LevelCreator::createChimneys() {
    if (_board.setup.hasShow) _board.chimneys = make<Chimneys>();
}

}  // namespace game

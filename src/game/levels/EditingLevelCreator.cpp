/*
 * Turns the editor's working data into a level of its own and has `GameLocation` build it. The
 * play-test gets a copy, so the running board doesn't share the editor's data.
 */
#include "game/levels/EditingLevelCreator.h"

#include "game/app/AppData.h"
#include "game/board/obstacles/large/PropagatorTile.h"
#include "game/levels/EditingLevelData.h"

namespace game {

namespace {

LevelData playTestOf(const EditingLevelData& working, const LevelData& board) {
    LevelData level = working;
    level.num = level.version = 0;
    level.id = appData()->levelID;
    level.tileMatrixArray = board.tileMatrixArray;
    level.otherTilesData = board.otherTilesData;
    return level;
}

void createStartMinions(GameLocation& board) {
    for (Tile* tile : board.tileMatrix.tiles())
        if (auto* propagator = dynamic_cast<PropagatorTile*>(tile); propagator && propagator->hasMinions())
            propagator->createStartMinions();
}

}  // namespace

GameLocation* EditingLevelCreator::create(EditingLevelData& working, BoardSetup setup) {
    // Worked out before `setup.level` is replaced and the setup moved away. With no level to lend
    // a board, the working data is used even if it has none.
    const bool hasOwnBoard = working.hasBoard() || !setup.level;
    setup.level = std::make_shared<LevelData>(playTestOf(working, hasOwnBoard ? working : *setup.level));
    setup.race.reset();
    GameLocation* board = GameLocation::createInstance(std::move(setup));
    if (!hasOwnBoard) working.takeBoard(board->backMatrix, board->tileMatrix);
    // After `takeBoard`, so that the first minions don't get into a borrowed board's notes.
    createStartMinions(*board);
    return board;
}

}  // namespace game

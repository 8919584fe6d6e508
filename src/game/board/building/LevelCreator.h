#pragma once
#include "game/app/Framework.h"
#include "game/board/BoardState.h"
#include "game/board/pieces/TileFactory.h"

namespace game {

/// Lays a board from its level: the floor, colours that make no line yet, and all that is placed on them.
class LevelCreator {
public:
    explicit LevelCreator(GameLocation& board);

    void create();

private:
    void createBackTiles();
    void planColors();
    void planFixedTiles();
    void avoidLines();
    bool canAddItem(Cell cell) const;
    void planSpecialTiles();
    void createTiles();
    void createGifts();
    void createTaskData();
    void createChimneys();

    TileSetup& planAt(Cell cell);
    int kindAt(Cell cell) const;

    GameLocation& _board;
    const LevelData& _level;
    std::vector<OtherTileData> _entries;  // those that can be used
    std::vector<TileSetup> _plan;         // of each cell; of kind 0 where no piece begins
};

}  // namespace game

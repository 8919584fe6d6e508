#include "game/board/turn/PossibleMoves.h"

namespace game {

namespace {

/// Calls `found` for each move, from the bottom row up, until it answers true.
template <typename Found>
bool searchMoves(const TileMatrix& tiles, Found found) {
    for (int i = tiles.rowCount() - 1; i >= 0; --i)
        for (int j = 0; j < tiles.colCount(); ++j) {
            const Cell from{i, j};
            const Tile* tile = tiles.getValue(from);
            if (!tile || !isColorOrCup(tile->tileNum) || !tile->isFree()) continue;
            for (Cell ahead : {Cell{-1, 0}, Cell{1, 0}, Cell{0, 1}, Cell{0, -1}}) {
                const Cell to = from + ahead;
                // How many of its kind follow the new cell in a direction: two are enough.
                const auto run = [&](Cell step) {
                    const auto isAlike = [&](const Tile* other) {
                        return other && other->tileNum == tile->tileNum;
                    };
                    return !isAlike(tiles.getValue(to + step))
                               ? 0
                               : 1 + isAlike(tiles.getValue(to + step + step));
                };
                const int across = run({ahead.j, ahead.i}) + run({-ahead.j, -ahead.i});
                int lines = std::max(across - 1, 0) + (run(ahead) == 2);
                if (lines == 0 || !tiles.hasValue(to) || !tiles.getValue(to)->isFree()) continue;
                while (lines-- > 0)
                    if (found(PossibleMove{from, to})) return true;
            }
        }
    return false;
}

}  // namespace

std::vector<PossibleMove> findPossibleMoves(const TileMatrix& tiles) {
    std::vector<PossibleMove> moves;
    moves.reserve(32);
    searchMoves(tiles, [&](PossibleMove move) { return moves.push_back(move), false; });
    return moves;
}

std::vector<Cell> findBombMove(const TileMatrix& tiles) {
    const auto holdsBomb = [&](Cell cell) {
        const Tile* tile = tiles.getValue(cell);
        return tile && isBomb(tile->tileNum) && tile->isFree();
    };
    std::vector<Cell> single;
    for (int i = tiles.rowCount() - 1; i >= 0; --i)
        for (int j = 0; j < tiles.colCount(); ++j) {
            const Cell cell{i, j};
            if (!holdsBomb(cell)) continue;
            for (Direction side : {Direction::UP, Direction::LEFT})
                if (holdsBomb(cell.towards(side))) return {cell.towards(side), cell};
            single = {cell};
        }
    return single;
}

bool hasPossibleMove(const TileMatrix& tiles) {
    return searchMoves(tiles, [](PossibleMove) { return true; }) || !findBombMove(tiles).empty();
}

}  // namespace game

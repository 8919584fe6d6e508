#pragma once
#include <vector>

#include "game/board/Grid.h"

/// What the player could do on a board.
namespace game {

struct PossibleMove {
    Cell from, to;

    bool operator==(const PossibleMove&) const = default;
};

/// The swaps that make a line, by the piece that completes it: a swap is there once for each line of three.
std::vector<PossibleMove> findPossibleMoves(const TileMatrix& tiles);

/// Two bombs side by side, or else a single one, or else nothing. A locked one is no move.
std::vector<Cell> findBombMove(const TileMatrix& tiles);

bool hasPossibleMove(const TileMatrix& tiles);

}  // namespace game

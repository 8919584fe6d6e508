#include "game/board/Moves.h"

namespace game {

void Moves::onMove() {
    ++moveNum;
    add(-1);
}

void Moves::add(int moves) {
    _leftMoves += moves;
    if (moves < 0 && _leftMoves > 0) wasOneMove = true;
    changed.dispatch();
}

}  // namespace game

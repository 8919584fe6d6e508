#pragma once
#include "game/board/BoardElement.h"

namespace game {

class MovesToBombs;

/// The feast after a win. Whenever the board has come to rest, all its bombs go off; when there are none, the
/// moves that are left become bombs; when nothing is left and the last piece has landed, the level is won.
class EndPhase : public BoardElement {
public:
    void step() override;

private:
    void build() override;
    static bool detonateAll();
    bool convertMoves();

    Ref<MovesToBombs> _movesToBombs;
    bool _areMovesFirst = false;
};

}  // namespace game

#pragma once
#include "game/board/BoardElement.h"

namespace game {

class Haste;
class MovesToBombs;

/// The feast after a win. Whenever the board has come to rest, all its bombs go off; when there are none, the
/// moves that are left become bombs; when nothing is left and the last piece has landed, the level is won.
class EndPhase : public BoardElement {
public:
    void step() override;

private:
    void build() override;
    void skip();
    static bool detonateAll();
    bool convertMoves();

    Ref<MovesToBombs> _movesToBombs;
    Ref<Haste> _haste;  // nothing without the show
    bool _areMovesFirst = false;
};

}  // namespace game

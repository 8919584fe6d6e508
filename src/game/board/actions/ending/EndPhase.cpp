#include "game/board/actions/ending/EndPhase.h"

#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/actions/ending/Haste.h"
#include "game/board/actions/ending/MovesToBombs.h"
#include "game/board/pieces/Tile.h"

namespace game {

void EndPhase::build() {
    BoardElement::build();
    loc()->outcome.forceBombExplode = true;
    _areMovesFirst = loc()->setup.isCardEvent;
    startStepping();
    if (hasShow()) _haste = own(make<Haste>(on<&EndPhase::skip>(this)));
}

void EndPhase::skip() {
    if (_movesToBombs) _movesToBombs->skip();
}

void EndPhase::step() {
    constexpr double GREAT_BLAST = 0.25;  // seconds
    GameLocation& board = *loc();
    if (!board.isStill() || (_movesToBombs && !_movesToBombs->isDisposed())) return;
    if (std::exchange(_movesToBombs, nullptr) && _haste) _haste->startAnew(GREAT_BLAST);
    if (std::exchange(_areMovesFirst, false) && convertMoves()) return;
    if (detonateAll()) return;
    board.outcome.leftMovesAfterWin = board.outcome.leftMovesAfterWinIndex = board.moves->leftMoves();
    if (convertMoves()) return;

    board.outcome.forceBombExplode = false;
    if (board.turn.flyingTileCount > 0 || board.turn.burstCount > 0) return;
    destroy();
    board.complete();
}

bool EndPhase::detonateAll() {
    constexpr MatchType CAUSES[] = {MatchType::BY_BOMB1, MatchType::BY_ARROW, MatchType::BY_COLOR_BOMB};
    bool hasFound = false;
    for (const Cell cell : loc()->tileMatrix.cells()) {
        Tile* tile = loc()->tileMatrix.getValue(cell);
        if (!tile || !isBomb(tile->tileNum) || tile->detonated) continue;
        loc()->turn.isRemovingProcess = true;
        loc()->actionHandler->hit(tile, {CAUSES[tile->tileNum - TileBomb1]});
        hasFound = true;
    }
    return hasFound;
}

/// Moves for which the board has no piece at all are lost.
bool EndPhase::convertMoves() {
    const std::vector<Tile*> targets = MovesToBombs::chooseTargets(loc()->moves->leftMoves());
    if (targets.empty()) return false;
    if (_haste) _haste->startAnew();
    _movesToBombs = own(make<MovesToBombs>(targets));
    return true;
}

}  // namespace game

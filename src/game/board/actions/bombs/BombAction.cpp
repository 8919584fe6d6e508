/*
 * Finds the bombs of a record, picks the action for them and gives the blasts their common tools.
 * create() looks up the maker by the kinds of one or two bombs, and doAction() later runs
 * detonate() and does the counting. The detonated mark on a piece is what keeps a bomb from going
 * off twice when blasts overlap.
 */
#include "game/board/actions/bombs/BombAction.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/actions/bombs/Blasts.h"
#include "game/board/actions/bombs/Rays.h"
#include "game/board/effects/MovieEffect.h"
#include "game/board/pieces/BackTile.h"
#include "game/board/turn/TileManager.h"

namespace game {
namespace {

// Gives all the kinds one signature, so that the tables can hold them.
template <typename Action>
Ref<TileAction> makeDetonation(const BombAction::Bombs& bombs) {
    return make<Action>(bombs);
}

using DetonationMaker = Ref<TileAction> (*)(const BombAction::Bombs&);

// By area, cross and colour bomb.
constexpr DetonationMaker SINGLE_BOMBS[] = {makeDetonation<Bomb1Action>, makeDetonation<Bomb2Action>,
                                            makeDetonation<Bomb3Action>};
// Row is the first bomb, column the second. The table is symmetric, so the action itself must sort
// out which bomb is which.
constexpr DetonationMaker BOMB_PAIRS[][3] = {
    {makeDetonation<BigBomb1Action>, makeDetonation<BombAndArrowAction>, makeDetonation<Bomb3WithBombAction>},
    {makeDetonation<BombAndArrowAction>, makeDetonation<BigBomb2Action>, makeDetonation<Bomb3WithBombAction>},
    {makeDetonation<Bomb3WithBombAction>, makeDetonation<Bomb3WithBombAction>,
     makeDetonation<BigBomb3Action>}};

Tile* freeBombAt(Cell cell) {
    Tile* tile = loc()->tileMatrix.getValue(cell);
    return tile && isBomb(tile->tileNum) && tile->isTileUnlocked() ? tile : nullptr;
}

}  // namespace

Ref<TileAction> BombAction::create(const MatchData& match) {
    if (!isBomb(match.colorNum)) return nullptr;
    Tile* first = freeBombAt(match.coordinates[0]);
    // If the second piece is no free bomb, the first goes off alone.
    Tile* second = match.coordinates.size() > 1 ? freeBombAt(match.coordinates[1]) : nullptr;
    if (!first) return nullptr;
    const int row = first->tileNum - TileBomb1;
    // Kinds 16 and 17 give row 0, column 1: BombAndArrowAction.
    const DetonationMaker maker = second ? BOMB_PAIRS[row][second->tileNum - TileBomb1] : SINGLE_BOMBS[row];
    return maker({first, second, match.extraColorNum});
}

void BombAction::doAction() {
    // Even then it ends with a delay, as the queue waits for it.
    if (_bomb->detonated) return endAfter();  // a blast was quicker than its own record
    ++loc()->statistics.bombCount;
    detonate();
    const bool paysInResources = loc()->setup.isCardEvent && loc()->outcome.isPreCompleteClosed;
    // A pair is counted as one bomb above, but is never paid.
    if (!paysInResources || _other) return;
    ++loc()->statistics.paidBombs;
    loc()->bombPaidEvent.dispatch(_bomb->pos);
}

void BombAction::explodeBonus(const Tile* bomb, std::span<const Cell> steps, const Cause& cause) {
    for (const Cell step : steps) {
        const Cell cell = bomb->cell + step;
        // Read afresh at each step, as a hit starts its action at once and may change cells that
        // come later. Cells that hold no piece are passed over.
        Tile* tile = loc()->tileMatrix.getValue(cell);
        if (!tile) continue;
        BackTile* back = loc()->backMatrix.getValue(cell);
        if (back && tile->tileNum != TileApplePie) back->showBoosterArea();
        if (tile->canBeBlasted() && !tile->detonated) loc()->actionHandler->hit(tile, cause);
    }
}

void BombAction::useUp(Tile* bomb, Ground ground) {
    bomb->detonated = true;
    loc()->tileManager->removeTile(bomb, {.shouldMatchBack = ground == Ground::HIT});
    loc()->goals->addCountToElementTask(bomb->tileNum, Goals::BOTH);
}

void BombAction::showExplosion(MovieName movie, const Tile* bomb, const Spot& spot) {
    show<MovieEffect>(movie, bomb->pos, loc()->layers->bomb, spot);
}

void BombAction::beginWith(int kind) {
    // For pairs only, one of which is of this kind: without _other the swap would leave _bomb
    // null.
    if (_bomb->tileNum != kind) std::swap(_bomb, _other);
}

void turnIntoBomb(Tile* tile, int bombNum, BombOrigin origin) {
    // Hits the old piece first, while it still has its own kind. byPuttingBomb keeps the match
    // from wrapping it in a bubble, which would spare it from removal.
    loc()->actionHandler->hit(tile, {.matchType = MatchType::BY_BOMB1, .byPuttingBomb = true});
    tile->removeBubble();  // a cup would pop its own only later, when it is gone
    loc()->tileManager->forceChangeTile(tile, bombNum, origin);
}

}  // namespace game

/*
 * Finds the lesson of a level and tells whether one of its steps still works on the pieces that
 * lie on the board. TipScript::fits() sorts a step by its data alone and hands it to one of the
 * three helpers: a booster to be placed, a bomb to be set off, or a line to be made. Nothing here
 * changes the board or the script.
 */
#include "game/levels/lessons/TipFactory.h"

#include "game/board/pieces/Tile.h"
#include "game/wallet/BoosterKind.h"

namespace game {

namespace {

// The mitten leaves the decision to the tile; the other boosters need a colour or a cup that is
// unlocked. An empty cell takes none.
bool takesBooster(const Tile* tile, const BoosterKind& booster) {
    if (!tile) return false;
    return booster.isMitten() ? tile->canTakeMitten() : isColorOrCup(tile->tileNum) && tile->isTileUnlocked();
}

// Tried both ways round, as either piece may be the bomb. A double tap passes the same tile twice,
// and a bomb paired with itself passes.
bool setsOffBomb(const Tile& first, const Tile& second) {
    const auto goesOffWith = [](int bomb, int other) {
        return isBomb(bomb) && (isBomb(other) || isColorOrCup(other));
    };
    return goesOffWith(first.tileNum, second.tileNum) || goesOffWith(second.tileNum, first.tileNum);
}

/// A line in the dark isn't the one that the step speaks of.
bool makesLitLine(const TipData& step, const TileMatrix& tiles) {
    const Cell from = step.movingPoints[0], to = step.movingPoints[1];
    // Reads the board as if the swap were done: with 23 and 33 swapped, cell 33 answers with the
    // piece of 23. Unlit, empty and unmatchable cells give nothing, which breaks a line.
    const auto kindAfterSwap = [&](Cell cell) {
        const Tile* tile = tiles.getValue(cell == from ? to : cell == to ? from : cell);
        const bool isLit = std::ranges::count(step.ablePoints, cell) > 0;
        return isLit && tile && tile->traits.isMatchable() ? std::optional(tile->tileNum) : std::nullopt;
    };
    // Each lit cell is tried as the first of three, along its row and along its column, so the
    // order of the list doesn't matter.
    for (const Cell cell : step.ablePoints)
        for (const Cell ahead : {Cell{0, 1}, Cell{1, 0}})
            if (const auto kind = kindAfterSwap(cell);
                kind && kind == kindAfterSwap(cell + ahead) && kind == kindAfterSwap(cell + ahead + ahead))
                return true;
    return false;
}

}  // namespace

bool TipScript::fits(size_t stepIndex, const TileMatrix& tiles) const {
    const TipData& step = steps[stepIndex];
    // A booster is handed out only if the next step has a place for it.
    if (step.ableBonusNum > 0) return fits(stepIndex + 1, tiles);
    // The booster's number stands in the step before, so a step like this can't open a script.
    if (step.isOneTap)
        return takesBooster(tiles.getValue(step.ablePoints[0]),
                            BoosterKind::of(steps[stepIndex - 1].ableBonusNum));
    if (step.movingPoints.empty()) return true;

    const Tile *first = tiles.getValue(step.movingPoints.front()),
               *second = tiles.getValue(step.movingPoints.back());
    if (!first || !second || !first->isFree() || !second->isFree()) return false;
    // Equal counts mean a bomb: level 9 lights 34 and 44 and swaps just these. Level 1 lights four
    // cells for a swap of two, so there a line is wanted.
    const bool isAboutBomb = step.ablePoints.size() == step.movingPoints.size();
    return isAboutBomb ? setsOffBomb(*first, *second) : makesLitLine(step, tiles);
}

// On level 10 the steps for moves 0 and 1 block boosters and the one for move 2 doesn't, so the
// answers are no, no, yes. The order counts: a booster's step says yes only if no blocking step
// for this move stands before it.
bool TipScript::canUseBoostersDuringTip(int moveIndex) const {
    for (const TipData& step : steps) {
        if (step.ableBonusNum > 0) return true;
        if (step.moveNum == moveIndex && step.blockBooster) return false;
    }
    return true;
}

// The pointer leads into the static table and must not be freed.
const TipScript* TipFactory::scriptOf(int levelNum) {
    const auto found = std::ranges::find(scripts(), levelNum, &TipScript::levelNum);
    return found == scripts().end() ? nullptr : &*found;
}

// The list is a copy. It is empty both without a lesson and for a lesson that sets no colours.
std::vector<int> TipFactory::getTipDataByLevelNum(int levelNum) {
    const TipScript* script = scriptOf(levelNum);
    return script ? script->fallingColors : std::vector<int>();
}

}  // namespace game

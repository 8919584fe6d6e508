/*
 * Spills chocolate over a group of cells, and the cups among them pour out a second time.
 * spillAll() visits the tiles in the cells and spill() treats each one; a cup goes on to pour(),
 * which finishes when its movie's time is over. The action's end is put off for that.
 */
#include "game/board/obstacles/CupTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/pieces/BackTile.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"

namespace game {

void CupTile::createImage() {
    if (loc())
        _look = loopMovie(common::CupMc);
    else
        Tile::createImage();
}

// Gives the movie's length on every call, but starts the movie only on the first.
double CupTile::toChocolate() {
    if (!std::exchange(_isPouring, true)) {
        free(_look);
        _look = playMovie(common::choco_transition);
    }
    return lengthOf(common::choco_transition);
}

void CupToChocolateAction::spillAll() {
    loc()->sounds->matchSound.playSound();
    loc()->sounds->chocolateSound.playSound();
    endAfter(END_DELAY);
    for (const Cell cell : _cells)
        if (Tile* tile = loc()->tileMatrix.getValue(cell)) spill(tile);
}

void CupToChocolateAction::spill(Tile* tile) {
    // A locked tile loses only a lock: the floor below it gets neither a match nor chocolate.
    if (!tile->isTileUnlocked()) return tile->breakLock();
    tile->removeBubble();
    BackTile* back = loc()->backMatrix.getValue(tile->cell);
    back->makeMatch();
    if (isBomb(tile->tileNum)) back->putAChocolate();  // a booster has taken the cup's place
    if (tile->tileNum == TileCup) pour(static_cast<CupTile*>(tile));
}

void CupToChocolateAction::pour(CupTile* cup) {
    const double seconds = cup->toChocolate();
    // By then the cup may be gone or another tile may stand in the cell, so the cup is held weakly
    // and looked up again. The cell is kept by itself, because the chocolate goes there in either
    // case.
    after(seconds, [cup = Weak<CupTile>(cup), cell = cup->cell] {
        if (cup && loc()->tileMatrix.getValue(cell) == cup)
            loc()->tileManager->removeTile(cup, {.withTileEffect = false, .shouldMatchBack = false});
        loc()->backMatrix.getValue(cell)->putAChocolate();
    });
    // Later than the end set in spillAll(), so that the chocolate is laid before the action is
    // over.
    endAfter(seconds + END_DELAY);
}

}  // namespace game

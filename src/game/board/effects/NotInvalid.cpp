/*
 * Shows a picture over the piece in a cell for half a second, then fades it out and destroys
 * itself.
 */
#include "game/board/effects/NotInvalid.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/names/common.h"
#include "game/board/pieces/Tile.h"

namespace game {

void NotInvalid::build() {
    BoardElement::build();
    createContent(loc()->layers->score, place());
    addPicture(common::icon_off)->setSize(122, 122);
    tween(content(), 0.5, globalClock()).delay(0.5).to(ALPHA, 0).onComplete(on<&NotInvalid::destroy>(this));
}

/// The middle of the whole piece, however many cells it has.
Point NotInvalid::place() const {
    const Tile* tile = loc()->tileMatrix.getValue(_cell);
    if (!tile) return loc()->centerOf(_cell);
    // For a piece of 2 by 2 at (2, 3) the last cell is (3, 4), and halfway between both centres is
    // the middle.
    const Cell last = tile->cell + Cell{tile->traits.rows - 1, tile->traits.columns - 1};
    return (loc()->centerOf(tile->cell) + loc()->centerOf(last)) * 0.5;
}

}  // namespace game

/*
 * Draws a chimney below the columns that reach the bottom row and replays one when animate() asks
 * for it. Each column has one place in _movies, and put() frees the old movie there before it
 * plays the next.
 */
#include "game/board/obstacles/Chimneys.h"

#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/pieces/names/common.h"

namespace game {

void Chimneys::build() {
    BoardElement::build();
    createContent(layers()->effect);
    const BackMatrix& floor = loc()->backMatrix;
    // Sized before the early return, because animate() writes to its column even if no chimney was
    // put up at first.
    _movies.resize(floor.colCount());
    const auto hasAny = [](const Spawner& items) { return items.onStageCount + items.leftAdditionCount > 0; };
    if (!hasAny(loc()->spawners.dropDown) && !hasAny(loc()->spawners.dropDown2)) return;
    // These stand still on their last frame until they are animated.
    for (int column = 0; column < floor.colCount(); ++column)
        if (floor.getValue({floor.rowCount() - 1, column}))
            if (Movie* chimney = put(column, common::chimney_anim)) chimney->stopAt(chimney->numFrames() - 1);
}

void Chimneys::animate(int column, bool isSanta) {
    put(column, isSanta ? common::chimney_anim : common::chimney_anim2);
}

Movie* Chimneys::put(int column, MovieName name) {
    free(_movies[column]);
    // Column 2 of a board with 8 rows gives x = 330 and y = 1290.
    return _movies[column] = playMovie(name, {160. * column + 10, 160. * loc()->backMatrix.rowCount() + 10});
}

}  // namespace game

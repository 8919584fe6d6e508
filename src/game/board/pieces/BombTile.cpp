#include "game/board/pieces/BombTile.h"

#include "frondel/Movie.h"
#include "game/board/pieces/names/common.h"

namespace game {
namespace {

struct BombLook {
    MovieName birth, idle;
    Spot still = {};  // of its picture in the editor
};

const BombLook& lookOfBomb(int kind) {
    static constexpr BombLook LOOKS[] = {{common::new_bomb1_creation, common::new_bomb1_idle, {4, -10}},
                                         {common::new_color_cross, common::new_cross_idle},
                                         {common::new_color_creation, common::new_color_idle}};
    return LOOKS[kind - TileBomb1];
}

}  // namespace

TileSetup BombTile::describe() const {
    TileSetup setup = Tile::describe();
    setup.howCreated = howCreated;
    return setup;
}

// Its movies run on the global clock: fuses burn on during a pause.
void BombTile::createImage() {
    const BombLook& look = lookOfBomb(tileNum);
    if (!loc()) {
        addPicture(traits.image, look.still);
    } else if (Movie* birth = playMovie(look.birth)) {
        globalClock()->add(birth);
        after(
            lengthOf(look.birth), [this, birth] { idle(birth); }, globalClock());
    }
}

void BombTile::idle(Movie* birth) {
    Movie* idle = loopMovie(lookOfBomb(tileNum).idle);
    content()->swapChildren(idle, birth);  // under a lock or a bubble
    globalClock()->add(idle);
    free(birth);
}

}  // namespace game

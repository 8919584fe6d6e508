/*
 * Plays one movie in the given layer and destroys itself after the movie's length.
 */
#include "game/board/effects/MovieEffect.h"

namespace game {

void MovieEffect::build() {
    BoardElement::build();
    createContent(_layer, _place);
    playMovie(_movie, _spot);
    after(lengthOf(_movie), on<&MovieEffect::destroy>(this));
}

}  // namespace game

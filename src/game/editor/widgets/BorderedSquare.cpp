/*
 * Builds the square once from a filled quad with four opaque strips on top; `setColor` later
 * reaches the fill alone.
 */
#include "game/editor/widgets/BorderedSquare.h"

namespace game {

void BorderedSquare::build() {
    _fill = addChild(make<Quad>(_size.x, _size.y, _look.color));
    _fill->setAlpha(_look.alpha);
    _fill->setTouchable(_look.isTouchable);
    // The side strips fit between the upper and the lower one, so no corner is covered twice: a
    // height of 60 leaves them 54.
    const double inner = _size.y - 2 * BORDER;
    for (const Rectangle& side : {Rectangle{0, 0, _size.x, BORDER},
                                  {0, BORDER, BORDER, inner},
                                  {_size.x - BORDER, BORDER, BORDER, inner},
                                  {0, _size.y - BORDER, _size.x, BORDER}}) {
        Quad* strip = addChild(make<Quad>(side.width, side.height, _look.borderColor));
        strip->setPosition(side.x, side.y);
        strip->setTouchable(false);
    }
}

}  // namespace game

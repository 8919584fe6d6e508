/*
 * Tints a node with a fresh matrix each time, so amounts don't add up.
 */
#include "game/kit/views/motion/AnimatedColorMatrixFilter.h"

namespace game {

void AnimatedColorMatrixFilter::tint(uint32_t color, double amount) {
    _color = color;
    _amount = amount;
    _object->setFilter(ColorMatrix().tint(color, amount));
}

}  // namespace game

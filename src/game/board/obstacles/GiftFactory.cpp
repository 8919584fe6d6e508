/*
 * Holds the fixed table of gift shapes, with their sizes and art, and looks them up by kind.
 */
#include "game/board/obstacles/GiftFactory.h"

#include <array>

#include "game/board/pieces/names/common.h"

namespace game {

const GiftShape& GiftFactory::shapeOf(int kind) {
    using namespace common;
    // Static, so the reference that a Gift keeps stays valid.
    static constexpr std::array<GiftShape, 4> SHAPES = {{
        {1, 1, 0.8, violet_gift_box_c1, violet_gift_box_c1_new, violet_gift_box_animation_c1,
         violet_gift_box_animation_c2},
        {2, 2, 1, green_gift_box_c1, green_gift_box_c1_new, green_gift_box_animation1,
         green_gift_box_animation2},
        {2, 3, 1, red_gift_box_c1, red_gift_box_c1_new, red_gift_box_animation1, red_gift_box_animation2},
        {1, 2, 0.85, orange_gift_box_static_c1, orange_gift_box_static_c1_new, orange_gift_box_animation_c1,
         orange_gift_box_animation_c2},
    }};
    // Kinds count from 1: kind 3 reads index 2. For 0 or 5, at throws std::out_of_range.
    return SHAPES.at(kind - 1);
}

}  // namespace game

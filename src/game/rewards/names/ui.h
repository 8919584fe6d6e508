/*
 * Names pictures and still movies for showing rewards, among them the parts from which
 * CommonGiftsPopupFactory.cpp builds its bubbles.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what presents show.
namespace game::ui {

inline constexpr PictureName rays_half{"rays_half"};
inline constexpr PictureName counter_blue_c3{"counter_blue_c3"};
inline constexpr PictureName counter_blue_c4{"counter_blue_c4"};
// The left pieces of a bubble are e, e2 and e3, from top to bottom. The middle ones that go with
// them are e5, e6 and e4, so the numbers don't follow the rows.
inline constexpr PictureName order_bg_e{"order_bg_e"};
inline constexpr PictureName order_bg_e2{"order_bg_e2"};
inline constexpr PictureName order_bg_e3{"order_bg_e3"};
inline constexpr PictureName order_bg_e4{"order_bg_e4"};
inline constexpr PictureName order_bg_e5{"order_bg_e5"};
inline constexpr PictureName order_bg_e6{"order_bg_e6"};
// The bubble's pointer, not a piece of its back.
inline constexpr PictureName order_bg_e7{"order_bg_e7"};
inline constexpr PictureName particle_flare{"particle_flare"};
inline constexpr PictureName SeasonPassIcon{"SeasonPassIcon"};

inline constexpr StaticMovieName new_movement_yellow_arrow_mc2{"new_movement_yellow_arrow_mc2"};
inline constexpr StaticMovieName new_red_bomb_horizontal_mc2{"new_red_bomb_horizontal_mc2"};
inline constexpr StaticMovieName new_red_bomb_vertical_mc2{"new_red_bomb_vertical_mc2"};
// c1 is the plate for counts up to 9, c2 for larger ones and for times.
inline constexpr StaticMovieName s_pass_white_counter1_c1{"s_pass_white_counter1_c1"};
inline constexpr StaticMovieName s_pass_white_counter1_c2{"s_pass_white_counter1_c2"};

}  // namespace game::ui

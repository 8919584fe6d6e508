#pragma once
#include "game/names/ArtName.h"

/// A house under the ice: the same names for each.
namespace game::expedition {

// The place
inline constexpr PictureName background_color_line_s1{"background_color_line_s1"};
inline constexpr PictureName btn_back{"btn_back"};
inline constexpr MovieName top_bg_decore_mc{"top_bg_decore_mc"};
inline constexpr StaticMovieName text_line_bg_mc1{"text_line_bg_mc1"};
inline constexpr StaticMovieName bottom_bg_decore_mc{"bottom_bg_decore_mc"};
inline constexpr StaticMovieName bottom_guest_mc{"bottom_guest_mc"};
inline constexpr StaticMovieName frame_game{"frame_game"};
inline constexpr StaticMovieName frame_board_game{"frame_board_game"};
inline constexpr PictureName progress_bar_el1{"progress_bar_el1"};
inline constexpr PictureName progress_bar_el2{"progress_bar_el2"};
inline constexpr PictureName progress_bar_el3{"progress_bar_el3"};
inline constexpr PictureName progress_bar_el4{"progress_bar_el4"};
inline constexpr PictureName progress_bar_el5{"progress_bar_el5"};
inline constexpr PictureName progress_bar_el6{"progress_bar_el6"};
inline constexpr MovieName ex_small_icon_frame_mc1{"ex_small_icon_frame_mc1"};
inline constexpr PictureName game_el1{"game_el1"};
inline constexpr MovieName pick_hit_animation{"pick_hit_animation"};
inline constexpr StaticMovieName stroke_light{"stroke_light"};

// Blocks: beside the door, plain in two forms, with a present, beside the chest, with diamonds, with lives
inline constexpr MovieName tile1_f1_animation{"tile1_f1_animation"};
inline constexpr MovieName tile1_f1_static_animation{"tile1_f1_static_animation"};
inline constexpr MovieName tile2_f1_animation{"tile2_f1_animation"};
inline constexpr MovieName tile2_f1_static_animation{"tile2_f1_static_animation"};
inline constexpr MovieName tile2_f2_animation{"tile2_f2_animation"};
inline constexpr MovieName tile2_f2_static_animation{"tile2_f2_static_animation"};
inline constexpr MovieName tile3_f1_animation{"tile3_f1_animation"};
inline constexpr MovieName tile3_f1_static_animation{"tile3_f1_static_animation"};
inline constexpr MovieName tile4_f1_animation{"tile4_f1_animation"};
inline constexpr MovieName tile4_f1_static_animation{"tile4_f1_static_animation"};
inline constexpr MovieName tile5_f1_animation{"tile5_f1_animation"};
inline constexpr MovieName tile5_f1_static_animation{"tile5_f1_static_animation"};
inline constexpr MovieName tile6_f1_animation{"tile6_f1_animation"};
inline constexpr MovieName tile6_f1_static_animation{"tile6_f1_static_animation"};

// The chest, and the acorn for the whole house
inline constexpr MovieName game_el4_open_1{"game_el4_open_1"};
inline constexpr MovieName game_el4_open_idle{"game_el4_open_idle"};
inline constexpr MovieName game_el4_ending{"game_el4_ending"};
inline constexpr MovieName present_open_1{"present_open_1"};
inline constexpr MovieName present_open_idle{"present_open_idle"};
inline constexpr MovieName present_ending{"present_ending"};
inline constexpr MovieName present_idle{"present_idle"};
inline constexpr MovieName game_el4{"game_el4"};
inline constexpr MovieName game_el4_hit{"game_el4_hit"};
inline constexpr StaticMovieName game_el4_fly{"game_el4_fly"};
inline constexpr MovieName game_el4_open{"game_el4_open"};
inline constexpr MovieName present_open{"present_open"};

}  // namespace game::expedition

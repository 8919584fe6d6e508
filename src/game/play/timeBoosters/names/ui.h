#pragma once
#include "game/names/ArtName.h"

/// The boosters that are taken into a level.
namespace game::ui {

inline constexpr StaticMovieName icon_On_bg1{"icon_On_bg1"};
inline constexpr StaticMovieName new_frame_time_boosters_bg2{"new_frame_time_boosters_bg2"};
inline constexpr StaticMovieName new_frame_time_boosters_txt_bg1{"new_frame_time_boosters_txt_bg1"};
inline constexpr StaticMovieName new_icon_arrow_bg1{"new_icon_arrow_bg1"};
inline constexpr StaticMovieName new_small_counter_boosters_bg1{"new_small_counter_boosters_bg1"};
inline constexpr StaticMovieName new_small_green_counter_boosters_bg1{"new_small_green_counter_boosters_bg1"};
inline constexpr StaticMovieName new_yellow_counter_boosters_bg1{"new_yellow_counter_boosters_bg1"};
inline constexpr StaticMovieName sign_of_infinity_blue_el1{"sign_of_infinity_blue_el1"};

inline constexpr MovieName Add_horizontal_time_booster_Mc{"Add_horizontal_time_booster_Mc"};
inline constexpr MovieName Add_movement_time_booster_Mc{"Add_movement_time_booster_Mc"};
inline constexpr MovieName hand_t_animation_mc1{"hand_t_animation_mc1"};
inline constexpr MovieName time_boosters_bg_vfx_mc{"time_boosters_bg_vfx_mc"};
inline constexpr MovieName timmer_animation_mc{"timmer_animation_mc"};

}  // namespace game::ui

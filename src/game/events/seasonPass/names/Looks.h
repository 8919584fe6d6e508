#pragma once
#include "game/names/ArtName.h"

/// What only one of the two looks has. The badges tell what a win of this try brings.
namespace game::seasonPass {

// Spring: on the map, in levels
inline constexpr MovieName season_pass_icon_a1{"season_pass_icon_a1"};
inline constexpr StaticMovieName icon_season_p_first_try_c1{"icon_season_p_first_try_c1"};
inline constexpr StaticMovieName icon_season_p_first_try_c2{"icon_season_p_first_try_c2"};
inline constexpr StaticMovieName icon_season_p_first_try_c3{"icon_season_p_first_try_c3"};
inline constexpr StaticMovieName icon_season_p_first_try_c5{"icon_season_p_first_try_c5"};

// Lanterns: on the map, in levels, in the dialogs
inline constexpr MovieName season_pass_icon_a2{"season_pass_icon_a2"};
inline constexpr StaticMovieName icon_season_p2_first_try_c1{"icon_season_p2_first_try_c1"};
inline constexpr StaticMovieName icon_season_p2_first_try_c2{"icon_season_p2_first_try_c2"};
inline constexpr StaticMovieName icon_season_p2_first_try_c3{"icon_season_p2_first_try_c3"};
inline constexpr StaticMovieName icon_season_p2_first_try_c5{"icon_season_p2_first_try_c5"};
inline constexpr MovieName s_pass_flashlight_color1_a1{"s_pass_flashlight_color1_a1"};
inline constexpr MovieName s_pass_flashlight_color1_a2{"s_pass_flashlight_color1_a2"};
inline constexpr MovieName s_pass_flashlight_color1_a3{"s_pass_flashlight_color1_a3"};
inline constexpr StaticMovieName s_pass_column_main_c2{"s_pass_column_main_c2"};

}  // namespace game::seasonPass

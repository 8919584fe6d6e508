/*
 * Names the art of the invitation in a namespace of its own. Some names, such as icon_ok, stand in
 * game::travel as well; kept apart, both can be included in one source, but opening both
 * namespaces there would make these names ambiguous.
 */
#pragma once
#include "game/names/ArtName.h"

/// The invitation to a place.
namespace game::travelWelcome {

inline constexpr MovieName grump_w_animation1{"grump_w_animation1"};
inline constexpr StaticMovieName header_grinch_c1{"header_grinch_c1"};
inline constexpr StaticMovieName header_grinch_c2{"header_grinch_c2"};
inline constexpr PictureName icon_level_done_base{"icon_level_done_base"};
// Has no "_base" at its end, unlike the one in game::travel, so the two strings are not
// interchangeable.
inline constexpr PictureName icon_level_next{"icon_level_next"};
inline constexpr PictureName icon_level_play_base{"icon_level_play_base"};
inline constexpr PictureName icon_ok{"icon_ok"};
inline constexpr StaticMovieName point_group_brown{"point_group_brown"};
inline constexpr StaticMovieName point_group_red{"point_group_red"};
inline constexpr MovieName reward_world_static_animMc{"reward_world_static_animMc"};
inline constexpr MovieName santa_travel_animation_GBR{"santa_travel_animation_GBR"};
inline constexpr StaticMovieName travel_header{"travel_header"};
inline constexpr StaticMovieName ui_ivent_travel_base_bgMc{"ui_ivent_travel_base_bgMc"};
inline constexpr MovieName flags_container{"flags_container"};
inline constexpr MovieName grump_idle_a1{"grump_idle_a1"};

}  // namespace game::travelWelcome

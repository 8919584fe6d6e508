/*
 * Gives names in the map's art a typed constant each, so that a misspelt constant fails to compile
 * while a misspelt string does not. The type keeps pictures, static movies and movies apart.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the map's set what friends and avatars show.
namespace game::levelMap {

// The numbers have gaps and follow no order here, so a name can't be worked out by counting.
inline constexpr PictureName choice_play_frame_el100{"choice_play_frame_el100"};
inline constexpr PictureName choice_play_frame_el11{"choice_play_frame_el11"};
inline constexpr PictureName choice_play_frame_el1{"choice_play_frame_el1"};
inline constexpr PictureName choice_play_frame_el2{"choice_play_frame_el2"};
inline constexpr PictureName choice_play_frame_el3{"choice_play_frame_el3"};
inline constexpr PictureName choice_play_frame_el4{"choice_play_frame_el4"};
inline constexpr PictureName choice_play_frame_el5{"choice_play_frame_el5"};
inline constexpr PictureName choice_play_frame_el6{"choice_play_frame_el6"};
inline constexpr PictureName choice_play_frame_el8{"choice_play_frame_el8"};
inline constexpr PictureName choice_play_frame_el9{"choice_play_frame_el9"};

inline constexpr StaticMovieName approve_mark_green_a1{"approve_mark_green_a1"};
inline constexpr StaticMovieName btn_change_player_icon_c1{"btn_change_player_icon_c1"};

inline constexpr MovieName exclamation_mark_a1{"exclamation_mark_a1"};

}  // namespace game::levelMap

/*
 * Gives names to the artwork that only one of the two races uses, first the snail's and then the
 * husky's. Each constant carries its own identifier as a string, and its type tells what sort of
 * art it stands for: a movie, a static movie or a picture. Being inline and constexpr, the
 * constants are one object each for the whole program, so many sources can include the header
 * without clashing definitions. Nothing ties an identifier to its string, so if only one of them
 * is renamed the code still compiles.
 */
#pragma once
#include "game/names/ArtName.h"

/// What only one of the two races has.
namespace game::competition {

// The snail's: on the map and in levels
inline constexpr MovieName icon_animation{"icon_animation"};
inline constexpr MovieName icon_animation_small_snail{"icon_animation_small_snail"};
inline constexpr MovieName icon_animation_tears{"icon_animation_tears"};
inline constexpr StaticMovieName counter_collect_bg1{"counter_collect_bg1"};
inline constexpr StaticMovieName counter_collect_bg2{"counter_collect_bg2"};

// Its dialogs
inline constexpr StaticMovieName contest_of_c_bg1{"contest_of_c_bg1"};
// The number belongs to the name of the art and doesn't count anything here: there is no idle1
// beside it.
inline constexpr MovieName snail_animation_idle2{"snail_animation_idle2"};
inline constexpr StaticMovieName contest_of_c_bg2{"contest_of_c_bg2"};
inline constexpr StaticMovieName contest_of_c_bg3{"contest_of_c_bg3"};
inline constexpr MovieName snail_animation_happy{"snail_animation_happy"};
inline constexpr StaticMovieName tile_mc1{"tile_mc1"};
inline constexpr StaticMovieName place_list_bg1{"place_list_bg1"};
inline constexpr StaticMovieName place_list_bg2{"place_list_bg2"};
inline constexpr StaticMovieName place_list_bg3{"place_list_bg3"};
inline constexpr StaticMovieName place_list_bg4{"place_list_bg4"};
inline constexpr StaticMovieName place_list_bg5{"place_list_bg5"};
// The numbers go from 1 to 5 and then jump to 10, 20 and 30. A name put together from any number,
// such as 6, would therefore have no constant; the husky's place_list_c names have the same gaps.
inline constexpr StaticMovieName place_list_bg10{"place_list_bg10"};
inline constexpr StaticMovieName place_list_bg20{"place_list_bg20"};
inline constexpr StaticMovieName place_list_bg30{"place_list_bg30"};
inline constexpr StaticMovieName list_veil{"list_veil"};
inline constexpr MovieName blue_pulsating_glow_mc1{"blue_pulsating_glow_mc1"};
inline constexpr StaticMovieName bg_collect_totality1{"bg_collect_totality1"};
inline constexpr StaticMovieName button_cube_new_frame_white_bg1{"button_cube_new_frame_white_bg1"};
// The cube frames come in white, blue and orange, the angle frames in blue, violet and orange, so
// a colour of one shape can't be taken for granted in the other.
inline constexpr StaticMovieName button_cube_new_frame_blue_bg1{"button_cube_new_frame_blue_bg1"};
inline constexpr StaticMovieName button_cube_new_frame_orange_bg1{"button_cube_new_frame_orange_bg1"};
inline constexpr StaticMovieName button_angle_new_frame_blue_bg1{"button_angle_new_frame_blue_bg1"};
inline constexpr StaticMovieName button_angle_new_frame_violet_bg1{"button_angle_new_frame_violet_bg1"};
inline constexpr StaticMovieName button_angle_new_frame_orange_bg1{"button_angle_new_frame_orange_bg1"};

// The husky's: on the map and in levels
inline constexpr MovieName competition_new_icon_a1{"competition_new_icon_a1"};
inline constexpr MovieName h_small_character_sad_a1{"h_small_character_sad_a1"};
// A picture, while the snail's tile_mc1 is a static movie, so the two have different types.
inline constexpr PictureName tile10{"tile10"};
inline constexpr PictureName multiplier_glow_yellow_c1{"multiplier_glow_yellow_c1"};
inline constexpr PictureName multiplier_glow_shine_c1{"multiplier_glow_shine_c1"};
inline constexpr PictureName multiplier_x3_s1{"multiplier_x3_s1"};
inline constexpr PictureName multiplier_x5_s1{"multiplier_x5_s1"};
// Movies, unlike the multiplier_x3_s1 and multiplier_x5_s1 pictures above. There are two for a3
// and two for a5, and the ending 01 or 02 tells them apart.
inline constexpr MovieName multiplier_changes_a3_01{"multiplier_changes_a3_01"};
inline constexpr MovieName multiplier_changes_a5_01{"multiplier_changes_a5_01"};
inline constexpr MovieName multiplier_changes_a3_02{"multiplier_changes_a3_02"};
inline constexpr MovieName multiplier_changes_a5_02{"multiplier_changes_a5_02"};

// Its dialogs, and the coins that a won level brings
inline constexpr StaticMovieName contest_of_c_bg_01{"contest_of_c_bg_01"};
inline constexpr StaticMovieName header_of_c_bg1{"header_of_c_bg1"};
inline constexpr StaticMovieName part_dialogue_snow_way_c4{"part_dialogue_snow_way_c4"};
inline constexpr StaticMovieName part_dialogue_snow_way_c6{"part_dialogue_snow_way_c6"};
inline constexpr MovieName h_character_idle1{"h_character_idle1"};
inline constexpr MovieName h_character_want_to_play_a1{"h_character_want_to_play_a1"};
inline constexpr MovieName h_character_dog_collar_a1{"h_character_dog_collar_a1"};
inline constexpr StaticMovieName btn_back_mc1{"btn_back_mc1"};
// Differs from the snail's contest_of_c_bg1 by one word and has the same type, so the compiler
// won't notice when one is used for the other.
inline constexpr StaticMovieName contest_of_c_new_bg1{"contest_of_c_new_bg1"};
inline constexpr MovieName tip_animation{"tip_animation"};
inline constexpr StaticMovieName place_list_c1{"place_list_c1"};
inline constexpr StaticMovieName place_list_c2{"place_list_c2"};
inline constexpr StaticMovieName place_list_c3{"place_list_c3"};
inline constexpr StaticMovieName place_list_c4{"place_list_c4"};
inline constexpr StaticMovieName place_list_c5{"place_list_c5"};
inline constexpr StaticMovieName place_list_c10{"place_list_c10"};
inline constexpr StaticMovieName place_list_c20{"place_list_c20"};
inline constexpr StaticMovieName place_list_c30{"place_list_c30"};
// The snail's has mc1 at the end; only that digit keeps the two races apart here.
inline constexpr MovieName blue_pulsating_glow_mc2{"blue_pulsating_glow_mc2"};
inline constexpr StaticMovieName bg_collect_totality_c2{"bg_collect_totality_c2"};
inline constexpr MovieName coin_h_character_a3{"coin_h_character_a3"};
inline constexpr StaticMovieName counter_big_collect_bg1{"counter_big_collect_bg1"};
inline constexpr MovieName multiplier_effect_a_x3{"multiplier_effect_a_x3"};
inline constexpr MovieName multiplier_effect_a_x5{"multiplier_effect_a_x5"};

}  // namespace game::competition

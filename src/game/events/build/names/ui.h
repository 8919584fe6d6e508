/*
 * Holds the names by which code asks for a build event's interface art, as typed constants in
 * place of loose strings. Since the events share these names, the same code can draw any of them,
 * and a changed string touches them all. The type tells pictures, static movies and movies apart;
 * the groups follow the place where the art is used. Identifier and string are the same
 * throughout.
 */
#pragma once
#include "game/names/ArtName.h"

/// The interface of a build event: each brings its own pictures, under the same names.
namespace game::buildUi {

// These first names stand under no heading of a single place, unlike the groups further down.
inline constexpr PictureName lives_christmas_fair{"lives_christmas_fair"};
inline constexpr PictureName icon_for_heart{"icon_for_heart"};
inline constexpr PictureName btn_green_brown_el1{"btn_green_brown_el1"};
inline constexpr PictureName btn_green_brown_el2{"btn_green_brown_el2"};
inline constexpr PictureName btn_blue_brown_el1{"btn_blue_brown_el1"};
inline constexpr PictureName btn_blue_brown_el2{"btn_blue_brown_el2"};
inline constexpr PictureName cf_clapperboard{"cf_clapperboard"};

inline constexpr StaticMovieName btn_close_orange{"btn_close_orange"};
// Three separate movies whose names differ in the last digit alone, so a slip of one digit still
// compiles and shows the wrong one.
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc1{"cf_dialog_bg_emerald_more_lives_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc2{"cf_dialog_bg_emerald_more_lives_mc2"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc3{"cf_dialog_bg_emerald_more_lives_mc3"};

inline constexpr MovieName character_life{"character_life"};
// Not the same as fox_light_effect1 among the levels' names; both are separate entries.
inline constexpr MovieName fox_light_effect{"fox_light_effect"};

// The place
inline constexpr PictureName bigger_game_el1{"bigger_game_el1"};
inline constexpr PictureName decoration_tile_element{"decoration_tile_element"};
inline constexpr PictureName bg_btn_orange_brown{"bg_btn_orange_brown"};
inline constexpr PictureName bg_btn_blue_brown{"bg_btn_blue_brown"};
inline constexpr PictureName arrow_btn{"arrow_btn"};
inline constexpr PictureName letter_blue_inf{"letter_blue_inf"};
inline constexpr PictureName h_photo_icon{"h_photo_icon"};
inline constexpr PictureName beige_board_bg_el6{"beige_board_bg_el6"};
// Static movies stand among the pictures from here on, because this group is sorted by place first
// and by kind second.
inline constexpr StaticMovieName btn_green_bg2{"btn_green_bg2"};
inline constexpr StaticMovieName btn_blue_bg{"btn_blue_bg"};
inline constexpr StaticMovieName bg_beige_popup_container{"bg_beige_popup_container"};
inline constexpr StaticMovieName welcome_d_chr_cosiness_timer_c1{"welcome_d_chr_cosiness_timer_c1"};
inline constexpr StaticMovieName effect_for_booster{"effect_for_booster"};
inline constexpr MovieName game_el_anim_decrease_a2{"game_el_anim_decrease_a2"};

// The way to the presents
inline constexpr MovieName progress_bar_el1_mc1{"progress_bar_el1_mc1"};
inline constexpr MovieName progress_bar_el1_mc2{"progress_bar_el1_mc2"};
inline constexpr MovieName progress_bar_el1_mc3{"progress_bar_el1_mc3"};
// The string ends in "idel", while prog_bar_new_gift_idle_a1 below has "idle". They are two
// different names, and neither may be adjusted to match the other.
inline constexpr MovieName prog_bar_new_gift_c1_idel{"prog_bar_new_gift_c1_idel"};
inline constexpr MovieName prog_bar_new_gift_open_a1{"prog_bar_new_gift_open_a1"};
inline constexpr MovieName prog_bar_new_gift_idle_a1{"prog_bar_new_gift_idle_a1"};
inline constexpr MovieName prog_bar_new_gift_shut_a1{"prog_bar_new_gift_shut_a1"};
inline constexpr MovieName build_present_progress_a1{"build_present_progress_a1"};
inline constexpr MovieName build_present_progress_tap_a1{"build_present_progress_tap_a1"};
inline constexpr MovieName build_present_progress_flight_a1{"build_present_progress_flight_a1"};
// The three endings, in, idle and out, name three movies of one set, so a change to the common
// part of the name has to be made in all of them.
inline constexpr MovieName build_present_openLocation_in{"build_present_openLocation_in"};
inline constexpr MovieName build_present_openLocation_idle{"build_present_openLocation_idle"};
inline constexpr MovieName build_present_openLocation_out{"build_present_openLocation_out"};

// Lessons, and the dialogs of the place
inline constexpr StaticMovieName bg_beige_tip_base{"bg_beige_tip_base"};
// Ends in bg4; btn_green_brown_bg9 among the greetings is another entry with nearly the same name.
inline constexpr StaticMovieName btn_green_brown_bg4{"btn_green_brown_bg4"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_share_mc1{"cf_dialog_bg_emerald_share_mc1"};
inline constexpr StaticMovieName dialog_bg_share_bg1{"dialog_bg_share_bg1"};
inline constexpr MovieName character_tip{"character_tip"};
// The spelling "duble" is in the string as well, so the two have to change together, and with the
// art.
inline constexpr MovieName hand_duble_tap{"hand_duble_tap"};
inline constexpr MovieName cf_tip_animation_mc{"cf_tip_animation_mc"};

// Who else is in the dialogs
inline constexpr MovieName character_welcome{"character_welcome"};
inline constexpr MovieName character_happy{"character_happy"};
inline constexpr MovieName character_sad{"character_sad"};
inline constexpr MovieName character_afraid{"character_afraid"};
inline constexpr StaticMovieName bg_welcome_d3_c1{"bg_welcome_d3_c1"};
inline constexpr StaticMovieName bg_welcome_d1_c1{"bg_welcome_d1_c1"};
inline constexpr StaticMovieName bg_event_over_d1_c1{"bg_event_over_d1_c1"};
inline constexpr StaticMovieName bg_event_offer_d1_c1{"bg_event_offer_d1_c1"};
inline constexpr StaticMovieName timer_dialog_c1{"timer_dialog_c1"};

// Levels, and the dialogs around them
inline constexpr PictureName bg_dialogue_gradient_c1_el1{"bg_dialogue_gradient_c1_el1"};
// Pictures again: the order of kinds starts anew with each group.
inline constexpr PictureName icon_moves{"icon_moves"};
inline constexpr StaticMovieName dialogue_completed_shine_c1{"dialogue_completed_shine_c1"};
inline constexpr StaticMovieName dialog_bubble2{"dialog_bubble2"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_keep_trying_mc1{"cf_dialog_bg_emerald_keep_trying_mc1"};
// Broken over two lines for its length only; it is an entry like its neighbours.
inline constexpr StaticMovieName cf_dialog_bg_emerald_out_of_moves_mc1{
    "cf_dialog_bg_emerald_out_of_moves_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_predefeat_mc1{"cf_dialog_bg_emerald_predefeat_mc1"};
inline constexpr StaticMovieName order_bgMc{"order_bgMc"};
inline constexpr StaticMovieName bg_boosters_visyak{"bg_boosters_visyak"};
inline constexpr StaticMovieName bg_boosters_left{"bg_boosters_left"};
inline constexpr StaticMovieName bg_boosters_middle{"bg_boosters_middle"};
inline constexpr StaticMovieName bg_boosters_right{"bg_boosters_right"};
inline constexpr MovieName fox_light_effect1{"fox_light_effect1"};
inline constexpr MovieName red_pulsating_light1_a1{"red_pulsating_light1_a1"};
// A movie with "a_x3" in its name. The greetings have a static one with "a2_x3", and as the types
// differ the two can't simply be exchanged.
inline constexpr MovieName multiplier_effect_tag_a_x3{"multiplier_effect_tag_a_x3"};
inline constexpr MovieName Lives_prefail_notic{"Lives_prefail_notic"};

// Greetings on the map
inline constexpr StaticMovieName multiplier_effect_tag_a2_x3{"multiplier_effect_tag_a2_x3"};
inline constexpr StaticMovieName btn_green_brown_bg9{"btn_green_brown_bg9"};
inline constexpr StaticMovieName heart_unlimited_all{"heart_unlimited_all"};

}  // namespace game::buildUi

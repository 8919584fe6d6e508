/*
 * Gives the art of the ladder, its dialogs, the lesson and the prizes names that the compiler can
 * check. The type of a constant decides which calls accept it: createStaticMovie is given a
 * StaticMovieName, createLoopPlayMovie a MovieName. The namespace is shared with level.h and
 * Looks.h, so a name declared in two of them would clash wherever both are included.
 */
#pragma once
#include "game/names/ArtName.h"

/// The ladder and all that opens over it, in both looks.
namespace game::seasonPass {

// The ladder
inline constexpr PictureName btn_information_s1{"btn_information_s1"};
inline constexpr PictureName star_small_icon_s1{"star_small_icon_s1"};
inline constexpr PictureName s_pass_bg_green_line_main_s1{"s_pass_bg_green_line_main_s1"};
// This ends in a4; the bar of the coin counter in level.h is a3.
inline constexpr MovieName s_pass_blue_progress_bar_load_a4{"s_pass_blue_progress_bar_load_a4"};
inline constexpr PictureName progress_bar_line_el{"progress_bar_line_el"};
inline constexpr PictureName s_pass_green_tick_bage_s1{"s_pass_green_tick_bage_s1"};
inline constexpr PictureName s_pass_bg_popup_color1_s3{"s_pass_bg_popup_color1_s3"};
inline constexpr StaticMovieName s_pass_main_bg_header_p1_c1{"s_pass_main_bg_header_p1_c1"};
inline constexpr StaticMovieName s_pass_main_bg_header_c1{"s_pass_main_bg_header_c1"};
// It ends in s1 like the pictures above, yet is a static movie: go by the type, not by the ending.
inline constexpr StaticMovieName btn_orang_white_s1{"btn_orang_white_s1"};
inline constexpr StaticMovieName s_pass_blue_header_bage_c1{"s_pass_blue_header_bage_c1"};
// Unlike c1 before it, this is a MovieName, so the two can't be swapped in a call.
inline constexpr MovieName s_pass_green_header_bage_c2{"s_pass_green_header_bage_c2"};
// The numbers here run 1, 2, 3, 5, and c6 stands at the end of this group, so don't build such a
// name by counting.
inline constexpr StaticMovieName s_pass_bg_main_c1{"s_pass_bg_main_c1"};
inline constexpr StaticMovieName s_pass_bg_main_c2{"s_pass_bg_main_c2"};
inline constexpr StaticMovieName s_pass_bg_main_c3{"s_pass_bg_main_c3"};
inline constexpr StaticMovieName s_pass_bg_main_c5{"s_pass_bg_main_c5"};
inline constexpr MovieName bonus_bank_bg_mc{"bonus_bank_bg_mc"};
// The ladder's packs, open and closed; those of the coin counter end in c1.
inline constexpr StaticMovieName s_pass_open_pack_green_c2{"s_pass_open_pack_green_c2"};
inline constexpr StaticMovieName s_pass_close_pack_red_c2{"s_pass_close_pack_red_c2"};
inline constexpr StaticMovieName progress_bar_bg{"progress_bar_bg"};
inline constexpr StaticMovieName progress_bar_fg{"progress_bar_fg"};
inline constexpr StaticMovieName s_pass_btn_green_c1{"s_pass_btn_green_c1"};
// One stem in two types: c1 is a static movie, c2 a movie.
inline constexpr StaticMovieName s_pass_lock_bar_c1{"s_pass_lock_bar_c1"};
inline constexpr MovieName s_pass_lock_bar_c2{"s_pass_lock_bar_c2"};
inline constexpr MovieName s_pass_bg_green_line_main_a1{"s_pass_bg_green_line_main_a1"};
inline constexpr MovieName s_pass_bg_green_line_main_a2{"s_pass_bg_green_line_main_a2"};
// makePrizeCount lays this plate under plain counts and under words that replace a count, and
// counter1 under minutes. It reads the plate's width to fit the text, so a narrower picture also
// shrinks the room for the text.
inline constexpr StaticMovieName s_pass_white_counter_c1{"s_pass_white_counter_c1"};
inline constexpr StaticMovieName s_pass_white_counter1_c1{"s_pass_white_counter1_c1"};
inline constexpr StaticMovieName s_pass_bg_popup_color1_side1{"s_pass_bg_popup_color1_side1"};
inline constexpr StaticMovieName s_pass_bg_popup_color1_centre1{"s_pass_bg_popup_color1_centre1"};
inline constexpr MovieName s_pass_bookmark_both_bg_a1{"s_pass_bookmark_both_bg_a1"};
inline constexpr StaticMovieName s_pass_bg_main_c6{"s_pass_bg_main_c6"};

// Its cells, and the lock of its bank
inline constexpr StaticMovieName s_pass_golden_bage_bg_c2{"s_pass_golden_bage_bg_c2"};
inline constexpr StaticMovieName s_pass_free_silver_bage_bg_c1{"s_pass_free_silver_bage_bg_c1"};
// The golden ground's c1 comes as three movies, 01 to 03, while its c2 above is a static one.
inline constexpr MovieName s_pass_golden_bage_bg_c1_01{"s_pass_golden_bage_bg_c1_01"};
inline constexpr MovieName s_pass_golden_bage_bg_c1_02{"s_pass_golden_bage_bg_c1_02"};
inline constexpr MovieName s_pass_golden_bage_bg_c1_03{"s_pass_golden_bage_bg_c1_03"};
// The constant is spelled like its text, with the capital too.
inline constexpr MovieName Locked_icon_animation_mc{"Locked_icon_animation_mc"};

// What opens over it
inline constexpr StaticMovieName s_pass_big_welcome_dialogue_c1{"s_pass_big_welcome_dialogue_c1"};
inline constexpr StaticMovieName s_pass_header_top_timer_c1{"s_pass_header_top_timer_c1"};
inline constexpr StaticMovieName s_pass_big_shop_dialogue_c1{"s_pass_big_shop_dialogue_c1"};
inline constexpr StaticMovieName s_pass_big_shop_dialogue_c2{"s_pass_big_shop_dialogue_c2"};
inline constexpr StaticMovieName s_pass_big_shop_dialogue_c3{"s_pass_big_shop_dialogue_c3"};
inline constexpr StaticMovieName s_pass_big_shop_dialogue_c4{"s_pass_big_shop_dialogue_c4"};
// A static movie in spite of its a1; the shop's, next, is a MovieName.
inline constexpr StaticMovieName s_pass_is_over_dialogue_santa_a1{"s_pass_is_over_dialogue_santa_a1"};
inline constexpr MovieName s_pass_bg_shop_dialogue_santa_a1{"s_pass_bg_shop_dialogue_santa_a1"};
inline constexpr StaticMovieName s_pass_btn_green_long_c1{"s_pass_btn_green_long_c1"};
inline constexpr StaticMovieName s_pass_btn_green_long_c4{"s_pass_btn_green_long_c4"};
inline constexpr MovieName s_pass_bg_shop_dialogue_reward_key_a1{"s_pass_bg_shop_dialogue_reward_key_a1"};
inline constexpr StaticMovieName s_pass_bg_shop_dialogue_reward_c1{"s_pass_bg_shop_dialogue_reward_c1"};
// A movie, where c1 before it is static.
inline constexpr MovieName s_pass_bg_shop_dialogue_reward_c2{"s_pass_bg_shop_dialogue_reward_c2"};
inline constexpr StaticMovieName s_pass_mask_line1_c1{"s_pass_mask_line1_c1"};
inline constexpr MovieName s_pass_icon_shine_c1_a1{"s_pass_icon_shine_c1_a1"};

// The lesson, and how to play
inline constexpr StaticMovieName s_pass_tips_bg_c1{"s_pass_tips_bg_c1"};
// The lesson plays it in a loop for both prizes, and mirrors it for the paid one by a scale of -1,
// so one drawing serves both sides.
inline constexpr MovieName hand_anim{"hand_anim"};
// The lesson sets its 0 0 at 70 above the middle of the bar.
inline constexpr MovieName tip_arrow_a1{"tip_arrow_a1"};
inline constexpr MovieName how_to_play_animation_mc1{"how_to_play_animation_mc1"};
// The same stem goes on among the prizes below with a, a2 and a3.
inline constexpr MovieName s_pass_safe_color1_c1_a4{"s_pass_safe_color1_c1_a4"};
inline constexpr MovieName s_pass_safe_color1_c1_a5{"s_pass_safe_color1_c1_a5"};

// Prizes
inline constexpr StaticMovieName s_pass_icon_sante_c3{"s_pass_icon_sante_c3"};
// Drawn for the kind "double", whatever its gifts; the one before it is for a single avatar gift.
inline constexpr StaticMovieName s_pass_icon_sante_double_c3{"s_pass_icon_sante_double_c3"};
// In KIND_ART the free box has colour 1, gold_box_1 colour 2 and gold_box_2 colour 3, so a golden
// box's colour is its number plus one.
inline constexpr StaticMovieName s_pass_gift_box_color1_c3{"s_pass_gift_box_color1_c3"};
inline constexpr StaticMovieName s_pass_gift_box_color2_c3{"s_pass_gift_box_color2_c3"};
inline constexpr StaticMovieName s_pass_gift_box_color3_c3{"s_pass_gift_box_color3_c3"};
// The boxes' movies are numbered a, a2, a3 in each colour: the first has no number, and there is
// no a1.
inline constexpr MovieName s_pass_gift_box_color1_c1_a{"s_pass_gift_box_color1_c1_a"};
inline constexpr MovieName s_pass_gift_box_color1_c1_a2{"s_pass_gift_box_color1_c1_a2"};
inline constexpr MovieName s_pass_gift_box_color1_c1_a3{"s_pass_gift_box_color1_c1_a3"};
inline constexpr MovieName s_pass_gift_box_color2_c1_a{"s_pass_gift_box_color2_c1_a"};
inline constexpr MovieName s_pass_gift_box_color2_c1_a2{"s_pass_gift_box_color2_c1_a2"};
inline constexpr MovieName s_pass_gift_box_color2_c1_a3{"s_pass_gift_box_color2_c1_a3"};
inline constexpr MovieName s_pass_gift_box_color3_c1_a{"s_pass_gift_box_color3_c1_a"};
inline constexpr MovieName s_pass_gift_box_color3_c1_a2{"s_pass_gift_box_color3_c1_a2"};
inline constexpr MovieName s_pass_gift_box_color3_c1_a3{"s_pass_gift_box_color3_c1_a3"};
inline constexpr MovieName s_pass_safe_color1_c1_a{"s_pass_safe_color1_c1_a"};
inline constexpr MovieName s_pass_safe_color1_c1_a2{"s_pass_safe_color1_c1_a2"};
inline constexpr MovieName s_pass_safe_color1_c1_a3{"s_pass_safe_color1_c1_a3"};
// This arrow and the two bombs after it stand for the plain bonus and for the timed one, so a new
// drawing changes both.
inline constexpr StaticMovieName new_movement_yellow_arrow_mc3{"new_movement_yellow_arrow_mc3"};
inline constexpr StaticMovieName new_red_bomb_horizontal_mc3{"new_red_bomb_horizontal_mc3"};
inline constexpr StaticMovieName new_red_bomb_vertical_mc3{"new_red_bomb_vertical_mc3"};
// Used for a gift of candy, as the next is for diamonds, when it comes first in a simple prize.
inline constexpr StaticMovieName candyIconLevelIcon_c3{"candyIconLevelIcon_c3"};
inline constexpr StaticMovieName s_pass_diamond_c3{"s_pass_diamond_c3"};

}  // namespace game::seasonPass

/*
 * Gives the album's art names that the compiler checks, so a mistyped constant fails to build
 * instead of failing to draw. The type tells how a name can be used: a MovieName is played, while
 * a StaticMovieName or PictureName is drawn still. Several names come in pairs, a plain one and a
 * grand one, and the kind of the album picks between them.
 */
#pragma once
#include "game/names/ArtName.h"

/// The album. What has a number at its end (frames, patterns, colours) is named when the game runs.
namespace game::collection {

// The first page
inline constexpr PictureName bg_sprite{"bg_sprite"};
inline constexpr PictureName ads_gradient{"ads_gradient"};
inline constexpr PictureName image_header{"image_header"};
inline constexpr StaticMovieName collections_main_bg_header_c1{"collections_main_bg_header_c1"};
inline constexpr StaticMovieName grand_collections_main_bg_header_c1{"grand_collections_main_bg_header_c1"};
inline constexpr PictureName btn_info_sprite{"btn_info_sprite"};
// The crown dialog shows it at 0.76 of its size as its closing button.
inline constexpr PictureName bnt_close_sprite{"bnt_close_sprite"};
inline constexpr PictureName collection_completed_icon{"collection_completed_icon"};
inline constexpr PictureName collection_counter_bg{"collection_counter_bg"};
inline constexpr PictureName main_header_progress_b_e3{"main_header_progress_b_e3"};
// A picture, while cards_icon_s_mc below is a still movie; the types keep the two apart.
inline constexpr PictureName cards_icon_s{"cards_icon_s"};
inline constexpr PictureName progress_bar_popup_bg_el4{"progress_bar_popup_bg_el4"};
inline constexpr MovieName owl_header_mc{"owl_header_mc"};
inline constexpr MovieName grand_owl_header_mc{"grand_owl_header_mc"};
inline constexpr MovieName grand_prize_vfx{"grand_prize_vfx"};
inline constexpr StaticMovieName grand_prize_icon_3mc{"grand_prize_icon_3mc"};
inline constexpr StaticMovieName grand_prize_icon_1mc{"grand_prize_icon_1mc"};
inline constexpr StaticMovieName prize_icon_1mc{"prize_icon_1mc"};
inline constexpr StaticMovieName grand_prize_icon_2mc{"grand_prize_icon_2mc"};
inline constexpr StaticMovieName timer_bg_mc{"timer_bg_mc"};
inline constexpr MovieName timer_animation_mc{"timer_animation_mc"};
inline constexpr StaticMovieName collection_conteiner_bg{"collection_conteiner_bg"};
inline constexpr StaticMovieName collection_reward_counter_mc{"collection_reward_counter_mc"};
inline constexpr StaticMovieName Collection_progress_b_mc{"Collection_progress_b_mc"};
inline constexpr StaticMovieName Progress_bat_boarder_mc{"Progress_bat_boarder_mc"};
inline constexpr StaticMovieName Progress_bat_top_boarder_2_mc{"Progress_bat_top_boarder_2_mc"};
inline constexpr StaticMovieName cards_icon_s_mc{"cards_icon_s_mc"};
inline constexpr StaticMovieName chest_icon_mc{"chest_icon_mc"};
inline constexpr StaticMovieName grand_chest_icon_mc{"grand_chest_icon_mc"};
inline constexpr StaticMovieName h_progress_bar_popup_bg_color1_side1{"h_progress_bar_popup_bg_color1_side1"};
inline constexpr StaticMovieName h_progress_bar_popup_bg_color1_centre1{
    "h_progress_bar_popup_bg_color1_centre1"};
// Not the same as btn_green_bg_mc below, which is a still movie and lies behind the chest prices.
inline constexpr PictureName btn_green_bg{"btn_green_bg"};

// An item on its page
inline constexpr PictureName bage_new{"bage_new"};
// Stands for crown_active while the item's amount is 0. That one is declared in
// collection_marks.h, because it is used outside the album too.
inline constexpr PictureName crown_inactive{"crown_inactive"};
// The empty ball of a golden item. It glints just like a full one.
inline constexpr StaticMovieName collection_golden_none_bg_mc{"collection_golden_none_bg_mc"};
// The empty ball of any other item, without a glint.
inline constexpr StaticMovieName collection_none_bg_mc{"collection_none_bg_mc"};
// Drawn before the ball, so that it lies behind it.
inline constexpr StaticMovieName glow_background_mc{"glow_background_mc"};

// Crowns
inline constexpr StaticMovieName collection_ui_bg{"collection_ui_bg"};
// Plays at the head of the crown dialog, at the same point as the still icons below.
inline constexpr MovieName dublicate_vfx{"dublicate_vfx"};
inline constexpr StaticMovieName Dublicate_dialog_reward_icons{"Dublicate_dialog_reward_icons"};
// Behind a chest's price when the player's crowns are enough for it.
inline constexpr StaticMovieName btn_green_bg_mc{"btn_green_bg_mc"};
// Behind a price that is still too high. The button keeps taking taps, to explain why.
inline constexpr StaticMovieName btn_grey_bg_mc{"btn_grey_bg_mc"};

// Welcome, rules, the avatar and the end
inline constexpr StaticMovieName reward_magic_ball_mc{"reward_magic_ball_mc"};
inline constexpr MovieName how_to_play_item_4_mc{"how_to_play_item_4_mc"};
inline constexpr MovieName how_to_play_item_4_mc_2{"how_to_play_item_4_mc_2"};
inline constexpr MovieName How_to_play_animation{"How_to_play_animation"};
inline constexpr MovieName How_to_play_grand_animation{"How_to_play_grand_animation"};
// The welcome's frame for a simple album; the grand one follows.
inline constexpr StaticMovieName ui_ivent_world_bgMc{"ui_ivent_world_bgMc"};
inline constexpr StaticMovieName grand_ui_ivent_world_bgMc{"grand_ui_ivent_world_bgMc"};
inline constexpr StaticMovieName btn_long_green_bg5{"btn_long_green_bg5"};
// The farewell's frame. It is picked by the kind handed to the dialog, not by the album that is
// running.
inline constexpr StaticMovieName ui_end_ivent_world_bgMc{"ui_end_ivent_world_bgMc"};
inline constexpr StaticMovieName grand_ui_end_ivent_world_bgMc{"grand_ui_end_ivent_world_bgMc"};

}  // namespace game::collection

/*
 * Names the art from which the dialog and its cards are put together. The type of a name decides
 * how it can be shown: StaticMovieName goes to createStaticMovie(), PictureName to
 * createNewImage(), and MovieName to the functions for movies that play or wait on a frame. The
 * text in each is the key for the library, so it has to match the art letter by letter.
 */
#pragma once
#include "game/names/ArtName.h"

/// The machine and its chain of cards.
namespace game::endlessOffer {

// The scale of the machine chooses between these two, not the kind of device: isLarge() takes this
// one.
inline constexpr StaticMovieName bg_offer_iphone{"bg_offer_iphone"};
inline constexpr StaticMovieName bg_offer_ipad{"bg_offer_ipad"};
inline constexpr StaticMovieName endless_offers_header_mc{"endless_offers_header_mc"};
inline constexpr PictureName bnt_close_sprite{"bnt_close_sprite"};
inline constexpr StaticMovieName timer_bg_mc{"timer_bg_mc"};
inline constexpr MovieName timer_animation_mc{"timer_animation_mc"};
inline constexpr StaticMovieName endless_offers_Tip{"endless_offers_Tip"};
inline constexpr StaticMovieName endless_offers_Tip_e{"endless_offers_Tip_e"};
inline constexpr StaticMovieName endless_offers_pop_up_background_1_mc{
    "endless_offers_pop_up_background_1_mc"};
inline constexpr StaticMovieName endless_offers_pop_up_background_2_mc{
    "endless_offers_pop_up_background_2_mc"};
inline constexpr StaticMovieName endless_offers_pop_up_background_3_mc{
    "endless_offers_pop_up_background_3_mc"};
// The end of this movie reports a card with bolts as gone.
inline constexpr MovieName counter_bolt_vfx{"counter_bolt_vfx"};
inline constexpr MovieName blick_vfx{"blick_vfx"};
inline constexpr StaticMovieName btn_green_bg1_mc{"btn_green_bg1_mc"};
// Stands still over a locked card and plays when it is unlocked.
inline constexpr MovieName icon_lock_vfx{"icon_lock_vfx"};
inline constexpr StaticMovieName icons_shine_mc{"icons_shine_mc"};
inline constexpr StaticMovieName endless_offers_white_counter_bg_mc{"endless_offers_white_counter_bg_mc"};
// For gifts that isTimeBooster() picks out; other counters use the plate above.
inline constexpr StaticMovieName endless_offers_white_counter_bg_mc_2{"endless_offers_white_counter_bg_mc_2"};
inline constexpr MovieName tick_vfx{"tick_vfx"};
inline constexpr SampleMovieName item_background_sample_anim{"item_background_sample_anim"};
inline constexpr StaticMovieName progress_bar_back{"progress_bar_back"};
inline constexpr MovieName progress_bar_load{"progress_bar_load"};
inline constexpr StaticMovieName progress_bar_frame{"progress_bar_frame"};
inline constexpr StaticMovieName fire_ball_mc{"fire_ball_mc"};
// Waits at the end of the bar and plays whenever bolts arrive.
inline constexpr MovieName prog_bar_gift_vfx{"prog_bar_gift_vfx"};
inline constexpr MovieName gift_box_final_open_vfx{"gift_box_final_open_vfx"};
inline constexpr MovieName gift_box_final_idle_vfx{"gift_box_final_idle_vfx"};
inline constexpr MovieName gift_box_final_end_vfx{"gift_box_final_end_vfx"};

}  // namespace game::endlessOffer

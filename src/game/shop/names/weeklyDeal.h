/*
 * Names the art of the weekly deal as typed constants in a namespace of their own, apart from the
 * interface's set.
 */
#pragma once
#include "game/names/ArtName.h"

/// The weekly deal, which fills the screen. It comes with its dialog.
namespace game::weeklyDeal {

inline constexpr PictureName Ad_bg{"Ad_bg"};
inline constexpr StaticMovieName awesome_deal_ribbon{"awesome_deal_ribbon"};
inline constexpr StaticMovieName btn_long_green{"btn_long_green"};
// Not the same as label_price_tag_new_red_bg3 in game::ui; the ending "_UI2" tells them apart.
inline constexpr StaticMovieName label_price_tag_new_red_bg3_UI2{"label_price_tag_new_red_bg3_UI2"};
inline constexpr StaticMovieName reward_count_bg{"reward_count_bg"};
inline constexpr StaticMovieName timmer_bg{"timmer_bg"};
// The number stands in the middle, before "_mc".
inline constexpr MovieName Awesome_d_icon_1_mc{"Awesome_d_icon_1_mc"};
inline constexpr MovieName Awesome_d_icon_2_mc{"Awesome_d_icon_2_mc"};
inline constexpr MovieName Awesome_d_icon_3_mc{"Awesome_d_icon_3_mc"};

}  // namespace game::weeklyDeal

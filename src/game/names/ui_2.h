#pragma once
#include "game/names/ArtName.h"

/// What found no room in the interface's first set.
namespace game::ui_2 {

inline constexpr PictureName btn_blue_el1{"btn_blue_el1"};
inline constexpr PictureName btn_blue_el2{"btn_blue_el2"};
inline constexpr PictureName fb_icon_white{"fb_icon_white"};
inline constexpr PictureName ticket_1{"ticket_1"};
inline constexpr PictureName ticket_2{"ticket_2"};
inline constexpr PictureName ticket_3{"ticket_3"};

// Offers
inline constexpr PictureName Ad_bg{"Ad_bg"};
inline constexpr PictureName white_pix{"white_pix"};
inline constexpr StaticMovieName awesome_deal_ribbon{"awesome_deal_ribbon"};
inline constexpr StaticMovieName btn_long_green{"btn_long_green"};
inline constexpr StaticMovieName label_price_tag_new_red_bg3_UI2{"label_price_tag_new_red_bg3_UI2"};
inline constexpr StaticMovieName reward_count_bg{"reward_count_bg"};
inline constexpr StaticMovieName timmer_bg{"timmer_bg"};
inline constexpr MovieName Awesome_d_icon_1_mc{"Awesome_d_icon_1_mc"};
inline constexpr MovieName Awesome_d_icon_2_mc{"Awesome_d_icon_2_mc"};
inline constexpr MovieName Awesome_d_icon_3_mc{"Awesome_d_icon_3_mc"};
inline constexpr StaticMovieName dialog_bg_share_mc1{"dialog_bg_share_mc1"};

}  // namespace game::ui_2

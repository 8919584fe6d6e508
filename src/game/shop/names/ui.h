/*
 * Names the pictures and movies of the interface as typed constants, so that a misspelt name fails
 * when compiling and not when drawing. Each constant is spelled like its string, including
 * irregular capitals and numbers, so a rename has to change both and match the art. The constants
 * are inline and can be included from several sources.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what the shop and its offers show.
namespace game::ui {

inline constexpr PictureName purchase_icon{"purchase_icon"};
inline constexpr PictureName shop_mask_e1{"shop_mask_e1"};
inline constexpr PictureName shop_mask_e2{"shop_mask_e2"};
inline constexpr PictureName btn_I{"btn_I"};

// Offers
inline constexpr PictureName SpecialOffers_ui_e8{"SpecialOffers_ui_e8"};
// The red price tags 3 and 4 stand here, number 1 further down among the shop's labels.
inline constexpr StaticMovieName label_price_tag_new_red_bg3{"label_price_tag_new_red_bg3"};
inline constexpr StaticMovieName label_price_tag_new_red_bg4{"label_price_tag_new_red_bg4"};
// Four separate names: a choice by number needs a table of them, as CandiesDialog has for its
// presents, since C++ can't form an identifier at run time.
inline constexpr StaticMovieName new_shop_starterPack_bg1{"new_shop_starterPack_bg1"};
inline constexpr StaticMovieName new_shop_starterPack_bg2{"new_shop_starterPack_bg2"};
inline constexpr StaticMovieName new_shop_starterPack_bg3{"new_shop_starterPack_bg3"};
inline constexpr StaticMovieName new_shop_starterPack_bg4{"new_shop_starterPack_bg4"};
inline constexpr StaticMovieName no_style_starter_pack{"no_style_starter_pack"};
inline constexpr StaticMovieName offer_price_plate{"offer_price_plate"};
inline constexpr StaticMovieName offer_timer_plate{"offer_timer_plate"};
// Five frames numbered without a gap, fit for a table indexed by number - 1.
inline constexpr StaticMovieName sp_Of_el_frame1{"sp_Of_el_frame1"};
inline constexpr StaticMovieName sp_Of_el_frame2{"sp_Of_el_frame2"};
inline constexpr StaticMovieName sp_Of_el_frame3{"sp_Of_el_frame3"};
inline constexpr StaticMovieName sp_Of_el_frame4{"sp_Of_el_frame4"};
inline constexpr StaticMovieName sp_Of_el_frame5{"sp_Of_el_frame5"};
// The first of the three has no number; the others carry 2 and 3 before the "Mc".
inline constexpr StaticMovieName ui_SpecialPackOffer_bgMc{"ui_SpecialPackOffer_bgMc"};
inline constexpr StaticMovieName ui_SpecialPackOffer_bg2Mc{"ui_SpecialPackOffer_bg2Mc"};
inline constexpr StaticMovieName ui_SpecialPackOffer_bg3Mc{"ui_SpecialPackOffer_bg3Mc"};
// In this row of five the number stands before the "Mc" for 2 and 3, but after it for 4 and 5.
inline constexpr StaticMovieName ui_StarterPackOffer_bgMc{"ui_StarterPackOffer_bgMc"};
inline constexpr StaticMovieName ui_StarterPackOffer_bg2Mc{"ui_StarterPackOffer_bg2Mc"};
inline constexpr StaticMovieName ui_StarterPackOffer_bg3Mc{"ui_StarterPackOffer_bg3Mc"};
inline constexpr StaticMovieName ui_StarterPackOffer_bgMc4{"ui_StarterPackOffer_bgMc4"};
inline constexpr StaticMovieName ui_StarterPackOffer_bgMc5{"ui_StarterPackOffer_bgMc5"};
// With a small s and without "Offer", unlike the row above. The name without a number and the one
// with 1 are two different ones, and number 4 stands further down.
inline constexpr StaticMovieName ui_starterPack_bgMc{"ui_starterPack_bgMc"};
inline constexpr StaticMovieName ui_starterPack_bg1Mc{"ui_starterPack_bg1Mc"};
inline constexpr StaticMovieName ui_starterPack_bg2Mc{"ui_starterPack_bg2Mc"};
inline constexpr MovieName glow_effect_starterPack{"glow_effect_starterPack"};
inline constexpr MovieName new_dear_predefeat2{"new_dear_predefeat2"};
// The idle partner of the movie above, with the same name plus "_idle".
inline constexpr MovieName new_dear_predefeat2_idle{"new_dear_predefeat2_idle"};
inline constexpr MovieName new_dear_starterPack_animation1{"new_dear_starterPack_animation1"};
// Its partner above ends in 1, while this one has no number, so the one name can't be had by
// adding "_idle" to the other.
inline constexpr MovieName new_dear_starterPack_animation_idle{"new_dear_starterPack_animation_idle"};

inline constexpr StaticMovieName ui_popUp2_bgMc{"ui_popUp2_bgMc"};
inline constexpr StaticMovieName shop_titleMc{"shop_titleMc"};
// This and the next one each have a partner ending in "_dp1". The B is a capital only after the 5.
inline constexpr StaticMovieName shop_pack_bgMc{"shop_pack_bgMc"};
inline constexpr StaticMovieName shop_pack_5BgMc{"shop_pack_5BgMc"};
inline constexpr StaticMovieName shop_pack_bgMc_dp1{"shop_pack_bgMc_dp1"};
inline constexpr StaticMovieName shop_pack_5BgMc_dp1{"shop_pack_5BgMc_dp1"};
// Belongs by its name to the ui_starterPack backgrounds among the offers.
inline constexpr StaticMovieName ui_starterPack_bg4Mc{"ui_starterPack_bg4Mc"};
inline constexpr StaticMovieName label_line_new_red_bg1{"label_line_new_red_bg1"};
inline constexpr StaticMovieName label_line_new_red_bg2{"label_line_new_red_bg2"};
inline constexpr StaticMovieName label_line_new_blue_bg1{"label_line_new_blue_bg1"};
inline constexpr StaticMovieName label_price_tag_new_blue_bg1{"label_price_tag_new_blue_bg1"};
inline constexpr StaticMovieName label_price_tag_new_red_bg1{"label_price_tag_new_red_bg1"};
inline constexpr StaticMovieName label_advertising_green_bg1{"label_advertising_green_bg1"};
inline constexpr StaticMovieName pot_discount{"pot_discount"};
inline constexpr StaticMovieName pot_mark{"pot_mark"};
inline constexpr StaticMovieName ui_pot_bgMc{"ui_pot_bgMc"};
// CandiesCounter draws this first, as the ground beneath its candy and number.
inline constexpr StaticMovieName key_counter_bg_mc{"key_counter_bg_mc"};
// CandiesDialog takes the tap area of a present from the width and height of this, so another size
// changes the area too.
inline constexpr StaticMovieName collectiblesr_pack_bgMc{"collectiblesr_pack_bgMc"};
// The frame of CandiesDialog, which gives 1188 and 1480 along with it; art of another size needs
// those numbers looked at again.
inline constexpr StaticMovieName ui_collectibles_bg_AB_Mc{"ui_collectibles_bg_AB_Mc"};

inline constexpr MovieName diamonds_anim_decrease{"diamonds_anim_decrease"};
inline constexpr MovieName diamonds_anim_idle{"diamonds_anim_idle"};
inline constexpr MovieName icon_notification_diamond_idle{"icon_notification_diamond_idle"};
inline constexpr MovieName shopIcon_pack1Mc{"shopIcon_pack1Mc"};
inline constexpr MovieName shopIcon_pack2Mc{"shopIcon_pack2Mc"};
inline constexpr MovieName shopIcon_pack3Mc{"shopIcon_pack3Mc"};
inline constexpr MovieName shopIcon_pack4Mc{"shopIcon_pack4Mc"};
// The fifth pack breaks the pattern of the four above with its "5_2".
inline constexpr MovieName shopIcon_pack5_2Mc{"shopIcon_pack5_2Mc"};
inline constexpr MovieName blick_double_profit_a1{"blick_double_profit_a1"};
inline constexpr MovieName pot1{"pot1"};
inline constexpr MovieName pot2{"pot2"};
inline constexpr MovieName pot3{"pot3"};
// The numbers go 1, 3, 5, so they can't be counted through one by one.
inline constexpr MovieName pot_add1{"pot_add1"};
inline constexpr MovieName pot_add3{"pot_add3"};
inline constexpr MovieName pot_add5{"pot_add5"};
inline constexpr MovieName pot_change{"pot_change"};
inline constexpr MovieName pot_no_room{"pot_no_room"};
inline constexpr MovieName pot_progress{"pot_progress"};
inline constexpr MovieName pot_tip_animation{"pot_tip_animation"};

}  // namespace game::ui

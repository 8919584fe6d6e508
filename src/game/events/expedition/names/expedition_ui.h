#pragma once
#include "game/names/ArtName.h"

/// What the expedition shows in any of its houses, and in their levels.
namespace game::expedition {

// The squirrel
inline constexpr MovieName squirrel_more_lives{"squirrel_more_lives"};
inline constexpr MovieName squirrel_predefeat{"squirrel_predefeat"};
inline constexpr MovieName squirrel_prelevel{"squirrel_prelevel"};
inline constexpr MovieName squirrel_defeat{"squirrel_defeat"};
inline constexpr MovieName squirrel_complete1{"squirrel_complete1"};
inline constexpr MovieName squirrel_complete{"squirrel_complete"};

// Buttons and plates
inline constexpr PictureName btn_green_el1{"btn_green_el1"};
inline constexpr PictureName btn_green_el2{"btn_green_el2"};
inline constexpr PictureName btn_blue_el1{"btn_blue_el1"};
inline constexpr PictureName btn_blue_el2{"btn_blue_el2"};
inline constexpr StaticMovieName btn_close_orange{"btn_close_orange"};
inline constexpr PictureName great_offer_el1{"great_offer_el1"};
inline constexpr PictureName great_offer_el2{"great_offer_el2"};
inline constexpr PictureName great_offer_el5{"great_offer_el5"};
inline constexpr PictureName great_offer_el6{"great_offer_el6"};

// Lives, moves, goals and badges
inline constexpr PictureName infinity_icon{"infinity_icon"};
inline constexpr PictureName live_icon_e3{"live_icon_e3"};
inline constexpr PictureName h_clapperboard{"h_clapperboard"};
inline constexpr PictureName icon_moves{"icon_moves"};
inline constexpr StaticMovieName pick1{"pick1"};
inline constexpr StaticMovieName order_bgMc{"order_bgMc"};
inline constexpr StaticMovieName order_bgMc2{"order_bgMc2"};

// Dialogs and lessons
inline constexpr StaticMovieName crust_el1{"crust_el1"};
inline constexpr MovieName tiles_shine_for_dialoges{"tiles_shine_for_dialoges"};
inline constexpr StaticMovieName line_tassel_mc_2_0{"line_tassel_mc_2_0"};
inline constexpr StaticMovieName line_tassel_mc_5_0{"line_tassel_mc_5_0"};
inline constexpr StaticMovieName line_tassel_mc_5_1{"line_tassel_mc_5_1"};
inline constexpr MovieName animation_pick1_start{"animation_pick1_start"};
inline constexpr MovieName animation_pick1_idle{"animation_pick1_idle"};
inline constexpr PictureName popup_el6{"popup_el6"};
inline constexpr StaticMovieName paper_line_bg_mc4{"paper_line_bg_mc4"};
inline constexpr StaticMovieName paper_line_bg_mc7{"paper_line_bg_mc7"};
inline constexpr StaticMovieName bg_beige_popup_container{"bg_beige_popup_container"};
inline constexpr MovieName prise_effect{"prise_effect"};
inline constexpr MovieName hand_anim{"hand_anim"};

}  // namespace game::expedition

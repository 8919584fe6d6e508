#pragma once
#include "game/names/ArtName.h"

/// The sale of boosters.
namespace game::ui {

inline constexpr StaticMovieName badge_price_e2{"badge_price_e2"};
inline constexpr StaticMovieName bg_conter_timer_c1{"bg_conter_timer_c1"};
inline constexpr StaticMovieName changed_price_c1{"changed_price_c1"};
inline constexpr StaticMovieName label_price_tag_new_red_bg5{"label_price_tag_new_red_bg5"};
inline constexpr StaticMovieName new_dialog_boosters_time_bg4{"new_dialog_boosters_time_bg4"};
inline constexpr StaticMovieName ui_discount_d_bgMc{"ui_discount_d_bgMc"};

}  // namespace game::ui

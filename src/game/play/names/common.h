#pragma once
#include "game/names/ArtName.h"

/// Of the board's set what its panels show.
namespace game::common {

inline constexpr StaticMovieName moveBack{"moveBack"};
inline constexpr StaticMovieName booster_sale_price_tag_c1{"booster_sale_price_tag_c1"};
inline constexpr StaticMovieName level_counter_candy{"level_counter_candy"};
inline constexpr StaticMovieName level_counter_el3{"level_counter_el3"};
inline constexpr StaticMovieName moveBack_iphone_x{"moveBack_iphone_x"};
inline constexpr StaticMovieName moveBack_iphone_x_mrs{"moveBack_iphone_x_mrs"};
inline constexpr StaticMovieName moveBack_mrs{"moveBack_mrs"};
inline constexpr StaticMovieName redBundle{"redBundle"};
inline constexpr StaticMovieName scoreBack{"scoreBack"};
inline constexpr PictureName bubble_task_icon{"bubble_task_icon"};
inline constexpr PictureName candle_task_icon{"candle_task_icon"};
inline constexpr PictureName gameMenuBack{"gameMenuBack"};
inline constexpr PictureName present_icon_task{"present_icon_task"};
inline constexpr PictureName progres_b_e1{"progres_b_e1"};
inline constexpr PictureName progres_b_e1_2{"progres_b_e1_2"};
inline constexpr PictureName progres_b_e2{"progres_b_e2"};
inline constexpr PictureName progres_b_e6{"progres_b_e6"};
inline constexpr PictureName star_inner1{"star_inner1"};
inline constexpr PictureName star_off{"star_off"};
inline constexpr PictureName ui_e24{"ui_e24"};
inline constexpr PictureName ui_e25{"ui_e25"};
inline constexpr PictureName ui_e27_2{"ui_e27_2"};
inline constexpr PictureName ui_e28{"ui_e28"};

inline constexpr MovieName btn_boosters_discounts1_creation{"btn_boosters_discounts1_creation"};
inline constexpr MovieName star_progres_anim{"star_progres_anim"};

}  // namespace game::common

#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what stands around a board.
namespace game::ui {

inline constexpr PictureName counter_bg_e1{"counter_bg_e1"};
inline constexpr PictureName counter_bg_e2{"counter_bg_e2"};
inline constexpr PictureName boosr_shop_count_el2{"boosr_shop_count_el2"};
inline constexpr PictureName snowflake_e1{"snowflake_e1"};

inline constexpr StaticMovieName boost_shop_bgMc{"boost_shop_bgMc"};
inline constexpr StaticMovieName btn_boosters_bg{"btn_boosters_bg"};
inline constexpr StaticMovieName btn_boosters_bg_locked{"btn_boosters_bg_locked"};
inline constexpr StaticMovieName btn_settings_b_c1{"btn_settings_b_c1"};
inline constexpr StaticMovieName icon_moves{"icon_moves"};
inline constexpr StaticMovieName ivent_infoBgMc_c1{"ivent_infoBgMc_c1"};
inline constexpr StaticMovieName order_bgMc1{"order_bgMc1"};
inline constexpr StaticMovieName ui_complited2_bgMc{"ui_complited2_bgMc"};
inline constexpr StaticMovieName ui_complited3_bgMc{"ui_complited3_bgMc"};
inline constexpr StaticMovieName ui_complited4_bgMc{"ui_complited4_bgMc"};
inline constexpr StaticMovieName ui_defeat_2_bgMc{"ui_defeat_2_bgMc"};
inline constexpr StaticMovieName ui_defeat_bgMc{"ui_defeat_bgMc"};
inline constexpr StaticMovieName ui_defeat_hm_bgMc{"ui_defeat_hm_bgMc"};
inline constexpr StaticMovieName ui_new_predefeat_bg1{"ui_new_predefeat_bg1"};
inline constexpr StaticMovieName ui_new_predefeat_bg2{"ui_new_predefeat_bg2"};
inline constexpr StaticMovieName ui_predefeat5_bgMc{"ui_predefeat5_bgMc"};
inline constexpr StaticMovieName ui_predefeat_bgMc{"ui_predefeat_bgMc"};
inline constexpr StaticMovieName ui_prelevel_hard_mode_bgMc1{"ui_prelevel_hard_mode_bgMc1"};
inline constexpr StaticMovieName ui_tip5_moves_bgMc{"ui_tip5_moves_bgMc"};
inline constexpr StaticMovieName counter_boost2_el1{"counter_boost2_el1"};
inline constexpr StaticMovieName counter_boost2_white{"counter_boost2_white"};

inline constexpr MovieName hand_static{"hand_static"};
inline constexpr MovieName new_dear_complete1{"new_dear_complete1"};
inline constexpr MovieName new_dear_complete2{"new_dear_complete2"};
inline constexpr MovieName new_dear_defeat1{"new_dear_defeat1"};
inline constexpr MovieName new_dear_defeat2{"new_dear_defeat2"};
inline constexpr MovieName new_dear_tip1{"new_dear_tip1"};
inline constexpr MovieName new_santa_complite1{"new_santa_complite1"};
inline constexpr MovieName new_santa_complite2{"new_santa_complite2"};
inline constexpr MovieName new_santa_defeat1{"new_santa_defeat1"};
inline constexpr MovieName new_santa_defeat2{"new_santa_defeat2"};
inline constexpr MovieName new_santa_tip1{"new_santa_tip1"};

}  // namespace game::ui

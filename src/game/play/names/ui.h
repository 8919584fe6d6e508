#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what stands around a board.
namespace game::ui {

inline constexpr PictureName bag{"bag"};
inline constexpr PictureName bubble{"bubble"};
inline constexpr PictureName candle_task_icon{"candle_task_icon"};
inline constexpr PictureName chocolate{"chocolate"};
inline constexpr PictureName counter_bg_e1{"counter_bg_e1"};
inline constexpr PictureName counter_bg_e2{"counter_bg_e2"};
inline constexpr PictureName icon_off{"icon_off"};
inline constexpr PictureName icon_On{"icon_On"};
inline constexpr PictureName lock3{"lock3"};
inline constexpr PictureName match2Back{"match2Back"};
inline constexpr PictureName minion_sprite{"minion_sprite"};
inline constexpr PictureName pie_el2{"pie_el2"};
inline constexpr PictureName present_icon_task{"present_icon_task"};
inline constexpr PictureName rock3{"rock3"};
inline constexpr PictureName snowman1_e1{"snowman1_e1"};
inline constexpr PictureName star_off{"star_off"};
inline constexpr PictureName boosr_shop_count_el2{"boosr_shop_count_el2"};
inline constexpr PictureName snowflake_e1{"snowflake_e1"};

inline constexpr StaticMovieName badge_price_e2{"badge_price_e2"};
inline constexpr StaticMovieName bg_conter_timer_c1{"bg_conter_timer_c1"};
inline constexpr StaticMovieName boost_shop_bgMc{"boost_shop_bgMc"};
inline constexpr StaticMovieName btn_boosters_bg{"btn_boosters_bg"};
inline constexpr StaticMovieName btn_boosters_bg_locked{"btn_boosters_bg_locked"};
inline constexpr StaticMovieName btn_exit_big_c1{"btn_exit_big_c1"};
inline constexpr StaticMovieName btn_hint_b_c1{"btn_hint_b_c1"};
inline constexpr StaticMovieName btn_hint_b_c2{"btn_hint_b_c2"};
inline constexpr StaticMovieName btn_hint_counter_c2{"btn_hint_counter_c2"};
inline constexpr StaticMovieName btn_music_b_c1{"btn_music_b_c1"};
inline constexpr StaticMovieName btn_music_b_c2{"btn_music_b_c2"};
inline constexpr StaticMovieName btn_settings_b_c1{"btn_settings_b_c1"};
inline constexpr StaticMovieName btn_sound_b_c1{"btn_sound_b_c1"};
inline constexpr StaticMovieName btn_sound_b_c2{"btn_sound_b_c2"};
inline constexpr StaticMovieName candyTip{"candyTip"};
inline constexpr StaticMovieName changed_price_c1{"changed_price_c1"};
inline constexpr StaticMovieName close_back_dark_blue{"close_back_dark_blue"};
inline constexpr StaticMovieName icon_moves{"icon_moves"};
inline constexpr StaticMovieName icon_On_bg1{"icon_On_bg1"};
inline constexpr StaticMovieName ivent_infoBgMc_c1{"ivent_infoBgMc_c1"};
inline constexpr StaticMovieName label_price_tag_new_red_bg5{"label_price_tag_new_red_bg5"};
inline constexpr StaticMovieName new_dialog_boosters_time_bg4{"new_dialog_boosters_time_bg4"};
inline constexpr StaticMovieName new_frame_time_boosters_bg2{"new_frame_time_boosters_bg2"};
inline constexpr StaticMovieName new_frame_time_boosters_txt_bg1{"new_frame_time_boosters_txt_bg1"};
inline constexpr StaticMovieName new_icon_arrow_bg1{"new_icon_arrow_bg1"};
inline constexpr StaticMovieName new_santa_all_levels_done{"new_santa_all_levels_done"};
inline constexpr StaticMovieName new_small_counter_boosters_bg1{"new_small_counter_boosters_bg1"};
inline constexpr StaticMovieName new_small_green_counter_boosters_bg1{"new_small_green_counter_boosters_bg1"};
inline constexpr StaticMovieName new_yellow_counter_boosters_bg1{"new_yellow_counter_boosters_bg1"};
inline constexpr StaticMovieName order_bgMc1{"order_bgMc1"};
inline constexpr StaticMovieName sign_of_infinity_blue_el1{"sign_of_infinity_blue_el1"};
inline constexpr StaticMovieName start_part{"start_part"};
inline constexpr StaticMovieName ui_all_levdone_bgMc{"ui_all_levdone_bgMc"};
inline constexpr StaticMovieName ui_complited2_bgMc{"ui_complited2_bgMc"};
inline constexpr StaticMovieName ui_complited3_bgMc{"ui_complited3_bgMc"};
inline constexpr StaticMovieName ui_complited4_bgMc{"ui_complited4_bgMc"};
inline constexpr StaticMovieName ui_defeat_2_bgMc{"ui_defeat_2_bgMc"};
inline constexpr StaticMovieName ui_defeat_bgMc{"ui_defeat_bgMc"};
inline constexpr StaticMovieName ui_defeat_hm_bgMc{"ui_defeat_hm_bgMc"};
inline constexpr StaticMovieName ui_discount_d_bgMc{"ui_discount_d_bgMc"};
inline constexpr StaticMovieName ui_new_predefeat_bg1{"ui_new_predefeat_bg1"};
inline constexpr StaticMovieName ui_predefeat5_bgMc{"ui_predefeat5_bgMc"};
inline constexpr StaticMovieName ui_predefeat_bgMc{"ui_predefeat_bgMc"};
inline constexpr StaticMovieName ui_prelevel_hard_mode_bgMc1{"ui_prelevel_hard_mode_bgMc1"};
inline constexpr StaticMovieName ui_tip5_moves_bgMc{"ui_tip5_moves_bgMc"};
inline constexpr StaticMovieName counter_boost2_el1{"counter_boost2_el1"};
inline constexpr StaticMovieName counter_boost2_white{"counter_boost2_white"};

inline constexpr MovieName Add_horizontal_time_booster_Mc{"Add_horizontal_time_booster_Mc"};
inline constexpr MovieName Add_movement_time_booster_Mc{"Add_movement_time_booster_Mc"};
inline constexpr MovieName basket_mc1{"basket_mc1"};
inline constexpr MovieName btn_settings_b_c2{"btn_settings_b_c2"};
inline constexpr MovieName CandyGoCounterAdd{"CandyGoCounterAdd"};
inline constexpr MovieName CandyGoCounterDefeat{"CandyGoCounterDefeat"};
inline constexpr MovieName CandyGoCounterDone{"CandyGoCounterDone"};
inline constexpr MovieName hand_duble_tap{"hand_duble_tap"};
inline constexpr MovieName hand_static{"hand_static"};
inline constexpr MovieName hand_t_animation_mc1{"hand_t_animation_mc1"};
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
inline constexpr MovieName particl_completedMc{"particl_completedMc"};
inline constexpr MovieName time_boosters_bg_vfx_mc{"time_boosters_bg_vfx_mc"};
inline constexpr MovieName timmer_animation_mc{"timmer_animation_mc"};

}  // namespace game::ui

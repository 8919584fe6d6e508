#pragma once
#include "game/names/ArtName.h"

/// The map of levels, and the presents that candies buy.
namespace game::levelMap {

inline constexpr PictureName blackBack{"blackBack"};
inline constexpr PictureName bonuses_ui_e4{"bonuses_ui_e4"};
inline constexpr PictureName candy_jar{"candy_jar"};
inline constexpr PictureName choice_play_frame_el100{"choice_play_frame_el100"};
inline constexpr PictureName choice_play_frame_el11{"choice_play_frame_el11"};
inline constexpr PictureName choice_play_frame_el1{"choice_play_frame_el1"};
inline constexpr PictureName choice_play_frame_el2{"choice_play_frame_el2"};
inline constexpr PictureName choice_play_frame_el3{"choice_play_frame_el3"};
inline constexpr PictureName choice_play_frame_el4{"choice_play_frame_el4"};
inline constexpr PictureName choice_play_frame_el5{"choice_play_frame_el5"};
inline constexpr PictureName choice_play_frame_el6{"choice_play_frame_el6"};
inline constexpr PictureName choice_play_frame_el8{"choice_play_frame_el8"};
inline constexpr PictureName choice_play_frame_el9{"choice_play_frame_el9"};
inline constexpr PictureName done_level_icon{"done_level_icon"};
inline constexpr PictureName facebook_community_icon_s1{"facebook_community_icon_s1"};
inline constexpr PictureName facebookIcon{"facebookIcon"};
inline constexpr PictureName icon_tray_end{"icon_tray_end"};
inline constexpr PictureName icon_tray_middle{"icon_tray_middle"};
inline constexpr PictureName key_glow1{"key_glow1"};
inline constexpr PictureName locked_level_icon{"locked_level_icon"};
inline constexpr PictureName music_box_icon{"music_box_icon"};
inline constexpr PictureName next_hard_level_icon{"next_hard_level_icon"};
inline constexpr PictureName next_level_icon{"next_level_icon"};
inline constexpr PictureName pack_digit_0{"pack_digit_0"};
inline constexpr PictureName pack_digit_1{"pack_digit_1"};
inline constexpr PictureName pack_digit_2{"pack_digit_2"};
inline constexpr PictureName pack_digit_3{"pack_digit_3"};
inline constexpr PictureName pack_digit_4{"pack_digit_4"};
inline constexpr PictureName pack_digit_5{"pack_digit_5"};
inline constexpr PictureName pack_digit_6{"pack_digit_6"};
inline constexpr PictureName pack_digit_7{"pack_digit_7"};
inline constexpr PictureName pack_digit_8{"pack_digit_8"};
inline constexpr PictureName pack_digit_9{"pack_digit_9"};
inline constexpr PictureName red_icon_el1{"red_icon_el1"};
inline constexpr PictureName shufflingEffect{"shufflingEffect"};
inline constexpr PictureName WatchRewardIcon{"WatchRewardIcon"};
inline constexpr PictureName star_little{"star_little"};
inline constexpr PictureName trail_band{"trail_band"};

// The faces of an event's icon
inline constexpr MovieName explosion_effect_a1{"explosion_effect_a1"};  // behind a countdown that gets more days
inline constexpr MovieName decore_loading_icon{"decore_loading_icon"};
inline constexpr MovieName icon_progress_loader{"icon_progress_loader"};
inline constexpr PictureName icon_step{"icon_step"};
inline constexpr StaticMovieName icon_wifi_red_bg1{"icon_wifi_red_bg1"};
inline constexpr PictureName lock_for_icon{"lock_for_icon"};
inline constexpr PictureName price_tag_c2{"price_tag_c2"};
inline constexpr StaticMovieName ui_back_container2_01{"ui_back_container2_01"};

// Offers
inline constexpr MovieName awesomeDealIcon{"awesomeDealIcon"};
inline constexpr MovieName SpecialOffer_pack1{"SpecialOffer_pack1"};
inline constexpr MovieName SpecialOffer_pack2{"SpecialOffer_pack2"};
inline constexpr MovieName SpecialOffer_pack3{"SpecialOffer_pack3"};

inline constexpr StaticMovieName approve_mark_green_a1{"approve_mark_green_a1"};
inline constexpr StaticMovieName back_hard_levelMc{"back_hard_levelMc"};
inline constexpr StaticMovieName btn_change_player_icon_c1{"btn_change_player_icon_c1"};
inline constexpr StaticMovieName Counter_Bg_eMc{"Counter_Bg_eMc"};
inline constexpr StaticMovieName Counter_boarder_lMc{"Counter_boarder_lMc"};
inline constexpr StaticMovieName pot_icon_panel{"pot_icon_panel"};
inline constexpr StaticMovieName ui_back_container2{"ui_back_container2"};

inline constexpr MovieName CandyIconLevelAnim{"CandyIconLevelAnim"};
inline constexpr MovieName change_player_icons_shine_a1{"change_player_icons_shine_a1"};
inline constexpr MovieName chest_ending{"chest_ending"};
inline constexpr MovieName chest_open_animation_new{"chest_open_animation_new"};
inline constexpr MovieName chest_open_idle{"chest_open_idle"};
inline constexpr MovieName Counter_progressMc{"Counter_progressMc"};
inline constexpr MovieName exclamation_mark_a1{"exclamation_mark_a1"};
inline constexpr MovieName lock_progres_anim{"lock_progres_anim"};
inline constexpr MovieName particl_star_3{"particl_star_3"};
inline constexpr MovieName pot_icon_active{"pot_icon_active"};
inline constexpr MovieName pot_icon_inactive{"pot_icon_inactive"};
inline constexpr MovieName present1_ending{"present1_ending"};
inline constexpr MovieName present1_idle{"present1_idle"};
inline constexpr MovieName present1_open{"present1_open"};
inline constexpr MovieName present1_static{"present1_static"};
inline constexpr MovieName present2_ending{"present2_ending"};
inline constexpr MovieName present2_idle{"present2_idle"};
inline constexpr MovieName present2_open{"present2_open"};
inline constexpr MovieName present2_static{"present2_static"};
inline constexpr MovieName present3_ending{"present3_ending"};
inline constexpr MovieName present3_idle{"present3_idle"};
inline constexpr MovieName present3_open{"present3_open"};
inline constexpr MovieName present3_static{"present3_static"};
inline constexpr MovieName tip_candy_event{"tip_candy_event"};

}  // namespace game::levelMap

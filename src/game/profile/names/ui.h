/*
 * Gives names in the interface's art a typed constant each, which the dialogs and panels pass to
 * whatever draws them. The string in the braces is the value that is used; the constant before it
 * only lets the compiler check the spelling, so renaming one alone doesn't change which art is
 * asked for. The type decides where a name fits: createStaticMovie(), for one, is given the static
 * movies and createNewImage() the pictures.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what settings, friends and avatars show.
namespace game::ui {

// The invitation to connect draws this one twice, the second time mirrored, and the next one once.
inline constexpr PictureName fb_con_ic_el1{"fb_con_ic_el1"};
inline constexpr PictureName fb_con_ic_el2{"fb_con_ic_el2"};
inline constexpr PictureName fb_ui_e5_2Blue{"fb_ui_e5_2Blue"};
inline constexpr PictureName fb_ui_e5_2{"fb_ui_e5_2"};
inline constexpr PictureName friends_frame_green_part1{"friends_frame_green_part1"};
inline constexpr PictureName friends_frame_green_part2{"friends_frame_green_part2"};
inline constexpr PictureName info_bird{"info_bird"};
inline constexpr PictureName friends_frame_blue_part1{"friends_frame_blue_part1"};
inline constexpr PictureName friends_frame_blue_part2{"friends_frame_blue_part2"};
inline constexpr PictureName support_icon_btn{"support_icon_btn"};
inline constexpr PictureName white_pix{"white_pix"};
inline constexpr PictureName flag_ua_s1{"flag_ua_s1"};
inline constexpr PictureName crosspromo_bg_c1{"crosspromo_bg_c1"};

// Mind the order: a friend's plate has this as its middle, the second as its top and the third as
// its foot.
inline constexpr StaticMovieName friends_counter_pl1{"friends_counter_pl1"};
inline constexpr StaticMovieName friends_counter_pl2{"friends_counter_pl2"};
inline constexpr StaticMovieName friends_counter_pl3{"friends_counter_pl3"};
// The invitation's plate, here in the order of top, middle and foot. The tops and feet of both
// plates are drawn twice, once mirrored.
inline constexpr StaticMovieName friends_counter_pl4{"friends_counter_pl4"};
inline constexpr StaticMovieName friends_counter_pl5{"friends_counter_pl5"};
inline constexpr StaticMovieName friends_counter_pl6{"friends_counter_pl6"};
inline constexpr StaticMovieName notification_account_d_bg1{"notification_account_d_bg1"};
inline constexpr StaticMovieName notification_account_d_icon_c1{"notification_account_d_icon_c1"};
inline constexpr StaticMovieName btn_sound_big_c1{"btn_sound_big_c1"};
inline constexpr StaticMovieName btn_sound_big_c2{"btn_sound_big_c2"};
inline constexpr StaticMovieName btn_music_big_c1{"btn_music_big_c1"};
inline constexpr StaticMovieName btn_music_big_c2{"btn_music_big_c2"};
inline constexpr StaticMovieName btn_bg_blue_fb_c1{"btn_bg_blue_fb_c1"};
inline constexpr StaticMovieName btn_restore_purchases_c1{"btn_restore_purchases_c1"};
inline constexpr StaticMovieName btn_privacy_long_c1{"btn_privacy_long_c1"};
inline constexpr StaticMovieName ui_popUp5_bgMc{"ui_popUp5_bgMc"};
inline constexpr StaticMovieName ui_popUp6_bgMc{"ui_popUp6_bgMc"};
// The three answers of the rating dialog from low to high; swapping two would put a face on the
// wrong answer.
inline constexpr StaticMovieName RateUs_Btn1{"RateUs_Btn1"};
inline constexpr StaticMovieName RateUs_Btn2{"RateUs_Btn2"};
inline constexpr StaticMovieName RateUs_Btn3{"RateUs_Btn3"};
inline constexpr StaticMovieName ui_rate_us_bgMc{"ui_rate_us_bgMc"};
// Frames both replies to a rating, while the one before frames the question.
inline constexpr StaticMovieName RateUsPopUp_bgMc{"RateUsPopUp_bgMc"};
inline constexpr StaticMovieName dialogue_cross_promo_stop_war_c1{"dialogue_cross_promo_stop_war_c1"};

// Plays in a loop in the rating dialog, hence a movie and not a static one.
inline constexpr MovieName new_dear_Rate_us_idle{"new_dear_Rate_us_idle"};
inline constexpr MovieName blue_line_snow_settings_c1{"blue_line_snow_settings_c1"};

}  // namespace game::ui

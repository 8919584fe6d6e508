#pragma once
#include "game/names/ArtName.h"

/// The interface: buttons, dialogs, letters. Loaded when the player leaves the title screen, and kept.
namespace game::ui {

inline constexpr FontName du_dud_main{"du_dud_main"};
inline constexpr FontName big_digits{"big_digits"};

inline constexpr PictureName blackBack{"blackBack"};
inline constexpr PictureName blackBackReal{"blackBackReal"};
inline constexpr PictureName btn_orang_bg{"btn_orang_bg"};
inline constexpr PictureName btn_green_bg{"btn_green_bg"};
inline constexpr PictureName btn_blue_bg{"btn_blue_bg"};
inline constexpr PictureName blik_btn{"blik_btn"};
inline constexpr PictureName blik_btn2{"blik_btn2"};
inline constexpr PictureName btn_green_long_bg1{"btn_green_long_bg1"};
inline constexpr PictureName btn_green_long_bg2{"btn_green_long_bg2"};
inline constexpr PictureName btn_blue_long_bg1{"btn_blue_long_bg1"};
inline constexpr PictureName btn_blue_long_bg2{"btn_blue_long_bg2"};
inline constexpr PictureName btn_blueFb_long_bg1{"btn_blueFb_long_bg1"};
inline constexpr PictureName btn_blueFb_long_bg2{"btn_blueFb_long_bg2"};
inline constexpr PictureName btn_orang_long_bg1{"btn_orang_long_bg1"};
inline constexpr PictureName btn_orang_long_bg2{"btn_orang_long_bg2"};
inline constexpr PictureName btn_red_long_bg1{"btn_red_long_bg1"};
inline constexpr PictureName btn_red_long_bg2{"btn_red_long_bg2"};
inline constexpr PictureName btn_grey_long_bg1{"btn_grey_long_bg1"};
inline constexpr PictureName btn_grey_long_bg2{"btn_grey_long_bg2"};
inline constexpr PictureName fb_con_ic_el1{"fb_con_ic_el1"};
inline constexpr PictureName fb_con_ic_el2{"fb_con_ic_el2"};
inline constexpr PictureName star_blick{"star_blick"};
inline constexpr PictureName fb_icon_tbn{"fb_icon_tbn"};
inline constexpr PictureName icon_present{"icon_present"};
inline constexpr PictureName watch_icon{"watch_icon"};
inline constexpr PictureName diamonds{"diamonds"};
inline constexpr PictureName candyIcon{"candyIcon"};
inline constexpr PictureName bomb1{"bomb1"};
inline constexpr PictureName bomb2{"bomb2"};
inline constexpr PictureName bomb3{"bomb3"};
inline constexpr PictureName mitten{"mitten"};
inline constexpr PictureName ok_blue_icon_btn{"ok_blue_icon_btn"};
inline constexpr PictureName info_bird{"info_bird"};
inline constexpr PictureName friends_frame_blue_part1{"friends_frame_blue_part1"};
inline constexpr PictureName friends_frame_blue_part2{"friends_frame_blue_part2"};

inline constexpr StaticMovieName selection_hole{"selection_hole"};
inline constexpr StaticMovieName ui_popUp_bgMc{"ui_popUp_bgMc"};
inline constexpr StaticMovieName ui_popUp_title_bgMc{"ui_popUp_title_bgMc"};
inline constexpr StaticMovieName ui_popUp3_bgMc{"ui_popUp3_bgMc"};
inline constexpr StaticMovieName info_bgMc{"info_bgMc"};
inline constexpr StaticMovieName internet_icon{"internet_icon"};
inline constexpr StaticMovieName ivent_infoBgMc{"ivent_infoBgMc"};
inline constexpr StaticMovieName ui_tip_bgMc{"ui_tip_bgMc"};
inline constexpr StaticMovieName friends_counter_pl1{"friends_counter_pl1"};
inline constexpr StaticMovieName friends_counter_pl2{"friends_counter_pl2"};
inline constexpr StaticMovieName friends_counter_pl3{"friends_counter_pl3"};
inline constexpr StaticMovieName friends_counter_pl4{"friends_counter_pl4"};
inline constexpr StaticMovieName friends_counter_pl5{"friends_counter_pl5"};
inline constexpr StaticMovieName friends_counter_pl6{"friends_counter_pl6"};

inline constexpr MovieName adsLoading{"adsLoading"};

}  // namespace game::ui

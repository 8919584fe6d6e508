#pragma once
#include "game/names/ArtName.h"

/// The dialog of the winning streak.
namespace game::musicBox {

inline constexpr PictureName Progress_bar_vertical_el1{"Progress_bar_vertical_el1"};
inline constexpr PictureName Progress_bar_vertical_el2{"Progress_bar_vertical_el2"};
inline constexpr PictureName Progress_bar_vertical_el3{"Progress_bar_vertical_el3"};
inline constexpr PictureName Progress_bar_vertical_el4{"Progress_bar_vertical_el4"};
inline constexpr PictureName Progress_bar_vertical_el5{"Progress_bar_vertical_el5"};
inline constexpr PictureName Progress_bar_vertical_el8{"Progress_bar_vertical_el8"};
inline constexpr PictureName Progress_bar_vertical_el9{"Progress_bar_vertical_el9"};

inline constexpr StaticMovieName big_bomb_bg1{"big_bomb_bg1"};
inline constexpr StaticMovieName big_bomb_bg2{"big_bomb_bg2"};
inline constexpr StaticMovieName big_bomb_bg3{"big_bomb_bg3"};
inline constexpr StaticMovieName big_bomb_locked1{"big_bomb_locked1"};
inline constexpr StaticMovieName big_bomb_locked2{"big_bomb_locked2"};
inline constexpr StaticMovieName big_bomb_locked3{"big_bomb_locked3"};
inline constexpr StaticMovieName music_box_gradient_bg1{"music_box_gradient_bg1"};
inline constexpr StaticMovieName Progress_bar_vertical_shadow_bg1{"Progress_bar_vertical_shadow_bg1"};
inline constexpr StaticMovieName ui_back_container2{"ui_back_container2"};

inline constexpr MovieName music_box_openMc{"music_box_openMc"};
inline constexpr MovieName music_box_reset_progresMc{"music_box_reset _progresMc"};
inline constexpr MovieName reward_check_point_icon1_loop{"reward_check_point_icon1_loop"};
inline constexpr MovieName reward_check_point_icon2_loop{"reward_check_point_icon2_loop"};
inline constexpr MovieName reward_check_point_icon3_loop{"reward_check_point_icon3_loop"};
inline constexpr MovieName reward_event_icon1_animation{"reward_event_icon1_animation"};
inline constexpr MovieName reward_event_icon2_animation{"reward_event_icon2_animation"};
inline constexpr MovieName reward_event_icon3_animation{"reward_event_icon3_animation"};
inline constexpr MovieName reward_event_icon1_disable_animation{"reward_event_icon1_disable_animation"};
inline constexpr MovieName reward_event_icon2_disable_animation{"reward_event_icon2_disable_animation"};
inline constexpr MovieName reward_event_icon3_disable_animation{"reward_event_icon3_disable_animation"};

}  // namespace game::musicBox

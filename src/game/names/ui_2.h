#pragma once
#include "game/names/ArtName.h"

/// What found no room in the interface's first set.
namespace game::ui_2 {

inline constexpr PictureName btn_blue_el1{"btn_blue_el1"};
inline constexpr PictureName btn_blue_el2{"btn_blue_el2"};
inline constexpr PictureName fb_icon_white{"fb_icon_white"};
inline constexpr PictureName ticket_1{"ticket_1"};
inline constexpr PictureName ticket_2{"ticket_2"};
inline constexpr PictureName ticket_3{"ticket_3"};
inline constexpr PictureName icon_losing_bg1{"icon_losing_bg1"};
inline constexpr PictureName counter_collect_bg3{"counter_collect_bg3"};
inline constexpr StaticMovieName boosterBg_bg3{"boosterBg_bg3"};
inline constexpr MovieName red_pulsating_bg2{"red_pulsating_bg2"};
inline constexpr StaticMovieName dialog_bg_share_mc1{"dialog_bg_share_mc1"};

}  // namespace game::ui_2

#pragma once
#include "game/names/ArtName.h"

/// What all levels share: the board, and the tiled frame of their dialogs.
namespace game::common {

inline constexpr FontName score{"score"};
inline constexpr FontName gameplay{"gameplay"};

inline constexpr StaticMovieName TaskBack_c1{"TaskBack_c1"};
inline constexpr StaticMovieName task_bg_c2{"task_bg_c2"};
inline constexpr StaticMovieName task_bg_mc1{"task_bg_mc1"};
inline constexpr StaticMovieName TaskBack{"TaskBack"};
inline constexpr StaticMovieName TaskBack2b{"TaskBack2b"};
inline constexpr StaticMovieName TaskBack35{"TaskBack35"};
inline constexpr PictureName dialogTopLeftBg{"dialogTopLeftBg"};
inline constexpr PictureName dialogTopBg{"dialogTopBg"};
inline constexpr PictureName dialogLeftBg{"dialogLeftBg"};
inline constexpr PictureName dialogTopLeft{"dialogTopLeft"};
inline constexpr PictureName dialogTop{"dialogTop"};
inline constexpr PictureName dialogBottomLeft{"dialogBottomLeft"};
inline constexpr PictureName dialogBottom{"dialogBottom"};
inline constexpr PictureName dialogLeft{"dialogLeft"};
inline constexpr PictureName dialogCenter{"dialogCenter"};
inline constexpr PictureName ui_e3{"ui_e3"};
inline constexpr PictureName dialogTitle_l{"dialogTitle_l"};
inline constexpr PictureName dialogTitle_m{"dialogTitle_m"};
inline constexpr PictureName bag1_new{"bag1_new"};
inline constexpr PictureName bomb1{"bomb1"};
inline constexpr PictureName bomb2{"bomb2"};
inline constexpr PictureName bomb3{"bomb3"};
inline constexpr PictureName bubble{"bubble"};
inline constexpr PictureName chocolate{"chocolate"};
inline constexpr PictureName dropDown2{"dropDown2"};
inline constexpr PictureName Garland_skein5{"Garland_skein5"};
inline constexpr PictureName icon_On{"icon_On"};
inline constexpr PictureName lock3{"lock3"};
inline constexpr PictureName match1Back{"match1Back"};
inline constexpr PictureName match2Back{"match2Back"};
inline constexpr PictureName minion{"minion"};
inline constexpr PictureName pie_el2{"pie_el2"};
inline constexpr PictureName rock3{"rock3"};
inline constexpr PictureName snowman1_e1{"snowman1_e1"};

inline constexpr MovieName basket_mc1{"basket_mc1"};
inline constexpr MovieName match_anim_task{"match_anim_task"};
inline constexpr MovieName particl_star_2{"particl_star_2"};

}  // namespace game::common

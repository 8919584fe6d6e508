#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what connects with friends.
namespace game::ui {

inline constexpr StaticMovieName ui_facebook_bgMc{"ui_facebook_bgMc"};
inline constexpr StaticMovieName ui_popUpFb_bgMc{"ui_popUpFb_bgMc"};
inline constexpr StaticMovieName ui_popUpFb2_bgMc{"ui_popUpFb2_bgMc"};
inline constexpr StaticMovieName ui_popUpAp_bgMc{"ui_popUpAp_bgMc"};
inline constexpr StaticMovieName ui_popUpAp2_bgMc{"ui_popUpAp2_bgMc"};

}  // namespace game::ui

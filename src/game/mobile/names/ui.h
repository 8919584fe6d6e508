/*
 * Names some pictures and movies as compile-time constants whose text equals their identifier, so
 * that a mistyped name fails to compile and a picture can't be mixed up with a movie unnoticed.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what adverts, links and updates show.
namespace game::ui {

inline constexpr PictureName video_icon{"video_icon"};
inline constexpr PictureName prohibition_sign{"prohibition_sign"};

inline constexpr StaticMovieName ui_adverts_bgMc{"ui_adverts_bgMc"};
inline constexpr StaticMovieName ui_update_bgMc{"ui_update_bgMc"};
inline constexpr StaticMovieName ui_update_bgMc2{"ui_update_bgMc2"};
inline constexpr StaticMovieName ui_info_bgMc{"ui_info_bgMc"};
inline constexpr StaticMovieName ui_moreGame__iphone_bgMc{"ui_moreGame__iphone_bgMc"};
inline constexpr StaticMovieName ui_moreGame_bgMc{"ui_moreGame_bgMc"};

}  // namespace game::ui

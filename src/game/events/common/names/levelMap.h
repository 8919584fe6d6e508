#pragma once
#include "game/names/ArtName.h"

/// The faces of an event's icon.
namespace game::levelMap {

// The faces of an event's icon
inline constexpr MovieName decore_loading_icon{"decore_loading_icon"};
inline constexpr MovieName icon_progress_loader{"icon_progress_loader"};
inline constexpr PictureName icon_step{"icon_step"};
inline constexpr StaticMovieName icon_wifi_red_bg1{"icon_wifi_red_bg1"};
inline constexpr PictureName lock_for_icon{"lock_for_icon"};
inline constexpr PictureName price_tag_c2{"price_tag_c2"};
inline constexpr StaticMovieName ui_back_container2_01{"ui_back_container2_01"};

}  // namespace game::levelMap

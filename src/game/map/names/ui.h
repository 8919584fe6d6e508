#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what the map shows.
namespace game::ui {

inline constexpr PictureName settings_icon_btn{"settings_icon_btn"};
inline constexpr PictureName bomb_e2{"bomb_e2"};
inline constexpr PictureName restart_icon_btn{"restart_icon_btn"};

}  // namespace game::ui

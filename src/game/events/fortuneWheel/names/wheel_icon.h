#pragma once
#include "game/names/ArtName.h"

/// The wheel on the map.
namespace game::fortuneWheel {

inline constexpr MovieName WheelContainer{"WheelContainer"};
inline constexpr StaticMovieName WheelContainer_static{"WheelContainer_static"};
inline constexpr MovieName ContainerEffect{"ContainerEffect"};
inline constexpr StaticMovieName icon_new_content_mc{"icon_new_content_mc"};

}  // namespace game::fortuneWheel

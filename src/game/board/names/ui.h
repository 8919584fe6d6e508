#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what a running board shows.
namespace game::ui {

inline constexpr PictureName complete_part{"complete_part"};
inline constexpr PictureName complete_part_2{"complete_part_2"};
inline constexpr PictureName complete_part_3{"complete_part_3"};

}  // namespace game::ui

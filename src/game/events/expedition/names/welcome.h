#pragma once
#include "game/names/ArtName.h"

/// What a house shows before one is in it: the same names for each.
namespace game::expedition {

inline constexpr MovieName welcome_tile_content_mc{"welcome_tile_content_mc"};
inline constexpr MovieName chest_for_dilaog1{"chest_for_dilaog1"};
inline constexpr StaticMovieName top_bg_decore_mc1{"top_bg_decore_mc1"};

}  // namespace game::expedition

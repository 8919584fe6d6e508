#pragma once
#include "game/names/ArtName.h"

/// The endless offer on the map.
namespace game::endlessOffer {

inline constexpr MovieName endless_offers_icon{"endless_offers_icon"};
inline constexpr StaticMovieName bg_rose_icon_cf_mc2{"bg_rose_icon_cf_mc2"};

}  // namespace game::endlessOffer

#pragma once
#include "game/names/ArtName.h"

/// The endless offer on the map.
namespace game::endlessOffer {

inline constexpr MovieName endless_offers_icon{"endless_offers_icon"};

}  // namespace game::endlessOffer

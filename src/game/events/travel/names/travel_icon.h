#pragma once
#include "game/names/ArtName.h"

/// The journey on the map. The flag of a country is a frame: GBR EGY JPN AUS COL MEX BRA IND USA SGP TZA DEU.
namespace game::travelIcon {

inline constexpr PictureName travel_icon_base{"travel_icon_base"};
inline constexpr MovieName flags_container{"flags_container"};
inline constexpr MovieName grinch_icon_a1{"grinch_icon_a1"};

}  // namespace game::travelIcon

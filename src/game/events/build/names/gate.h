#pragma once
#include "game/names/ArtName.h"

/// Of a build event's own curtain, beside what every curtain has.
namespace game::buildGate {

inline constexpr StaticMovieName sign{"sign"};

}  // namespace game::buildGate

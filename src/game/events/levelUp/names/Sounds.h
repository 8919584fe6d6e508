#pragma once
#include "game/names/SoundClass.h"

/// What one hears of the winged chest.
namespace game::levelUp {

inline constexpr SoundClass LUAppearS{"LUAppearS"};
inline constexpr SoundClass LUKeyS{"LUKeyS"};
inline constexpr SoundClass LUWingsS{"LUWingsS"};
inline constexpr SoundClass LUOpenS{"LUOpenS"};

}  // namespace game::levelUp

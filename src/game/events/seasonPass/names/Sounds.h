#pragma once
#include "game/names/SoundClass.h"

/// What one hears of the season pass alone.
namespace game::seasonPass {

inline constexpr SoundClass CoinsPurchasedS{"CoinsPurchasedS"};

}  // namespace game::seasonPass

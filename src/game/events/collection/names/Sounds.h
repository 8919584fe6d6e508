#pragma once
#include "game/names/SoundClass.h"

/// What one hears of the collection alone.
namespace game::collection {

inline constexpr SoundClass CollectionSetRewardS{"CollectionSetRewardS"};

}  // namespace game::collection

#pragma once
#include "game/names/SoundClass.h"

/// What one hears of the story sale alone.
namespace game::storySale {

inline constexpr SoundClass StorySaleFinishedS{"StorySaleFinishedS"};

}  // namespace game::storySale

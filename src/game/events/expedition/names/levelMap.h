#pragma once
#include "game/names/ArtName.h"

/// What is there of the expedition before anything has been downloaded.
namespace game::expedition {

inline constexpr PictureName expedition_squirrel{"expedition_squirrel"};

}  // namespace game::expedition

#pragma once
#include "game/names/SoundClass.h"

/// What only the comic plays.
namespace game {

inline constexpr SoundClass StorySneezeS{"StorySneezeS"};
inline constexpr SoundClass StoryTumbleS{"StoryTumbleS"};

}  // namespace game

#pragma once
#include "game/names/ArtName.h"

/// The main prize: the chest comes, waits and goes. The grand one has a set of its own.
namespace game::collection {

inline constexpr MovieName chest_animation_in{"chest_animation_in"};
inline constexpr MovieName chest_animation_idle{"chest_animation_idle"};
inline constexpr MovieName chest_animation_out{"chest_animation_out"};
inline constexpr MovieName fairwork_vfx{"fairwork_vfx"};
inline constexpr MovieName konfety_vfx{"konfety_vfx"};

inline constexpr MovieName chest_grand_animation_in{"chest_grand_animation_in"};
inline constexpr MovieName chest_grand_animation_idle{"chest_grand_animation_idle"};
inline constexpr MovieName chest_grand_animation_out{"chest_grand_animation_out"};

}  // namespace game::collection

#pragma once
#include "game/names/ArtName.h"

/// What moves on every build event's place. The things themselves are named by its bundle.
namespace game::buildLocation {

inline constexpr MovieName effect_color_firefly_start_a1{"effect_color_firefly_start_a1"};
inline constexpr MovieName effect_color_firefly_idle_a1{"effect_color_firefly_idle_a1"};
inline constexpr MovieName new_effect_appear_h2022_a2{"new_effect_appear_h2022_a2"};
inline constexpr MovieName progress_bar_shine1_mc1{"progress_bar_shine1_mc1"};
inline constexpr MovieName progress_bar_shine1_mc2{"progress_bar_shine1_mc2"};
inline constexpr MovieName progress_bar_shine1_mc3{"progress_bar_shine1_mc3"};
inline constexpr MovieName progress_bar_shine1_mc4{"progress_bar_shine1_mc4"};

}  // namespace game::buildLocation

/*
 * Names the movies and still pictures that the chest's dialogs ask their art library for; the type
 * of a name tells whether it is a movie or a still.
 */
#pragma once
#include "game/names/ArtName.h"

/// The four dialogs of the winged chest.
namespace game::levelUp {

// Must stand before chest_idle1, which refers to it.
inline constexpr std::string_view WING_BEATS[] = {"LUWingsS"};
inline constexpr MovieName chest_idle1{"chest_idle1", WING_BEATS};
inline constexpr MovieName chest_open_animation{"chest_open_animation"};
inline constexpr MovieName effect{"effect"};
inline constexpr MovieName effect_blue{"effect_blue"};
inline constexpr StaticMovieName key_time_line_orange{"key_time_line_orange"};
inline constexpr MovieName key_animation2{"key_animation2"};
inline constexpr MovieName key_animation_idle2{"key_animation_idle2"};
inline constexpr MovieName key_animation{"key_animation"};
inline constexpr StaticMovieName dialog_key_coming_soon_mc{"dialog_key_coming_soon_mc"};

}  // namespace game::levelUp

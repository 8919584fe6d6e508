#pragma once
#include "game/names/ArtName.h"

/// The menu of a paused level.
namespace game::ui {

inline constexpr StaticMovieName btn_exit_big_c1{"btn_exit_big_c1"};
inline constexpr StaticMovieName btn_hint_b_c1{"btn_hint_b_c1"};
inline constexpr StaticMovieName btn_hint_b_c2{"btn_hint_b_c2"};
inline constexpr StaticMovieName btn_hint_counter_c2{"btn_hint_counter_c2"};
inline constexpr StaticMovieName btn_music_b_c1{"btn_music_b_c1"};
inline constexpr StaticMovieName btn_music_b_c2{"btn_music_b_c2"};
inline constexpr StaticMovieName btn_sound_b_c1{"btn_sound_b_c1"};
inline constexpr StaticMovieName btn_sound_b_c2{"btn_sound_b_c2"};

inline constexpr MovieName btn_settings_b_c2{"btn_settings_b_c2"};

}  // namespace game::ui

#pragma once
#include "game/names/ArtName.h"

/// The winged chest, its key and its button on the map.
namespace game::levelUp {

inline constexpr MovieName chest_idle_for_level_map{"chest_idle_for_level_map"};
inline constexpr StaticMovieName key_time_line_orange_txt2{"key_time_line_orange_txt2"};
inline constexpr MovieName key_time_line_orange_key2_key{"key_time_line_orange_key2_key"};
inline constexpr MovieName key_disappear{"key_disappear"};
inline constexpr StaticMovieName btn_emerald_bg_chest_all1{"btn_emerald_bg_chest_all1"};

}  // namespace game::levelUp

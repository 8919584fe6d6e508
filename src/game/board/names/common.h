/*
 * Holds more names in the namespace that the effects' header also fills, apart from it because the
 * board's own code needs them too. FlyingTile.cpp includes both, so a constant that stood in each
 * would not compile.
 */
#pragma once
#include "game/names/ArtName.h"

/// What bombs and boosters do, and the frame.
namespace game::common {

// The still picture and the movie below differ in type and in the ending of the name.
inline constexpr PictureName competition_new_coin_s1{"competition_new_coin_s1"};
inline constexpr MovieName competition_new_coin_s1_mc{"competition_new_coin_s1_mc"};
inline constexpr PictureName blackBack{"blackBack"};
inline constexpr PictureName fire_particle{"fire_particle"};
inline constexpr PictureName frame1{"frame1"};
inline constexpr PictureName frame2{"frame2"};
inline constexpr PictureName frame3{"frame3"};
// A reel's look, handed to FlyingGarland when a garland is collected.
inline constexpr PictureName Garland_skein1{"Garland_skein1"};

inline constexpr MovieName new_bomb1_activation{"new_bomb1_activation"};
inline constexpr MovieName new_bomb1_plus_bomb1{"new_bomb1_plus_bomb1"};
inline constexpr MovieName new_color_activation{"new_color_activation"};
inline constexpr MovieName new_color_activation_tile_effect{"new_color_activation_tile_effect"};
inline constexpr MovieName new_color_plus_color{"new_color_plus_color"};
inline constexpr MovieName new_cross_activation{"new_cross_activation"};
inline constexpr MovieName new_cross_plus_bomb1{"new_cross_plus_bomb1"};
inline constexpr MovieName new_mitten_activation{"new_mitten_activation"};
inline constexpr MovieName washclothAddBubbleMc_2{"washclothAddBubbleMc_2"};

}  // namespace game::common

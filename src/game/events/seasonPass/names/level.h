/*
 * Names the art of the coin counter as constants, each typed by the way it is shown. The text in a
 * constant is what the art is looked up by, so it has to match the art's own name.
 */
#pragma once
#include "game/names/ArtName.h"

/// The counter of coins before a level and after a win.
namespace game::seasonPass {

inline constexpr PictureName s_pass_coin_gift_icon_s1{"s_pass_coin_gift_icon_s1"};
inline constexpr MovieName s_pass_blue_progress_bar_load_a3{"s_pass_blue_progress_bar_load_a3"};
// The ladder's own pair in ui.h ends in c2, not c1; the two are easily mixed up.
inline constexpr StaticMovieName s_pass_open_pack_green_c1{"s_pass_open_pack_green_c1"};
inline constexpr StaticMovieName s_pass_close_pack_red_c1{"s_pass_close_pack_red_c1"};

// When coins arrive
inline constexpr PictureName season_pass_icon_effect_s1{"season_pass_icon_effect_s1"};
inline constexpr MovieName s_pass_coin_gift_icon_a1{"s_pass_coin_gift_icon_a1"};
inline constexpr MovieName s_pass_coin_gift_icon_a2{"s_pass_coin_gift_icon_a2"};
inline constexpr MovieName s_pass_coin_gift_icon_a3{"s_pass_coin_gift_icon_a3"};
inline constexpr MovieName s_pass_coin_gift_icon_a5{"s_pass_coin_gift_icon_a5"};

}  // namespace game::seasonPass

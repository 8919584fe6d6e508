/*
 * Names the art for items and crowns that is drawn outside the album too. The strings look the art
 * up, so their odd spelling has to stay as it is.
 */
#pragma once
#include "game/names/ArtName.h"

/// What shows items that one has been given: over any screen, without the album.
namespace game::collection {

inline constexpr MovieName new_balls_vfx{"new_balls_vfx"};
inline constexpr MovieName set_complited_ball_vfx{"set_complited_ball_vfx"};
inline constexpr MovieName prize_set_compl_vfx{"prize_set_compl_vfx"};
inline constexpr MovieName vfx_glow_mc{"vfx_glow_mc"};
// The crown counter's ground for a simple album; the grand one below serves the other kind.
inline constexpr StaticMovieName dublicate_panel_btn{"dublicate_panel_btn"};
inline constexpr StaticMovieName grand_dublicate_panel_btn{"grand_dublicate_panel_btn"};
inline constexpr MovieName golden_ball_vfx{"golden_ball_vfx"};
inline constexpr StaticMovieName name_sets_panel_bg{"name_sets_panel_bg"};
// For golden items the player has.
inline constexpr StaticMovieName collection_gold_bg_mc{"collection_gold_bg_mc"};
inline constexpr StaticMovieName collection_silver_bg_mc{"collection_silver_bg_mc"};

}  // namespace game::collection

/*
 * Names the art of the boosters as typed constants, which the tables of TimeBooster and
 * BoosterKind refer to.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set the boosters that last for a time.
namespace game::ui {

inline constexpr StaticMovieName new_dialog_boosters_time_bg1{"new_dialog_boosters_time_bg1"};
inline constexpr StaticMovieName new_dialog_boosters_time_bg2{"new_dialog_boosters_time_bg2"};
inline constexpr StaticMovieName new_dialog_boosters_time_bg3{"new_dialog_boosters_time_bg3"};

// Serves the vertical booster too, whose row turns it by -90 degrees.
inline constexpr MovieName horizontal_time_booster_idle_Mc{"horizontal_time_booster_idle_Mc"};
inline constexpr MovieName movement_yellow_arrow_idle_mc{"movement_yellow_arrow_idle_mc"};
// These four belong to the boosters below the board, one to each row of BoosterKind.
inline constexpr MovieName new_bomb1_5moves{"new_bomb1_5moves"};
inline constexpr MovieName new_color_idle_5moves{"new_color_idle_5moves"};
inline constexpr MovieName new_cross_idle_5moves{"new_cross_idle_5moves"};
inline constexpr MovieName new_new_mitten_5moves{"new_new_mitten_5moves"};

}  // namespace game::ui

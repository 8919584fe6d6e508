/*
 * Names the movies that the table in SimplePresent.cpp plays: an opening, an idle loop and an
 * ending for the chest and for each of three presents.
 */
#pragma once
#include "game/names/ArtName.h"

/// Presents that open.
namespace game::levelMap {

inline constexpr MovieName chest_ending{"chest_ending"};
inline constexpr MovieName chest_open_animation_new{"chest_open_animation_new"};
inline constexpr MovieName chest_open_idle{"chest_open_idle"};
// The burst of the three numbered presents, 0.4 seconds after their opening begins; the chest's
// row has none.
inline constexpr MovieName particl_star_3{"particl_star_3"};
inline constexpr MovieName present1_ending{"present1_ending"};
inline constexpr MovieName present1_idle{"present1_idle"};
inline constexpr MovieName present1_open{"present1_open"};
inline constexpr MovieName present2_ending{"present2_ending"};
inline constexpr MovieName present2_idle{"present2_idle"};
inline constexpr MovieName present2_open{"present2_open"};
inline constexpr MovieName present3_ending{"present3_ending"};
inline constexpr MovieName present3_idle{"present3_idle"};
inline constexpr MovieName present3_open{"present3_open"};

}  // namespace game::levelMap

/*
 * Gives names, checked by the compiler, to the art that belongs to single places. SleepingPicture
 * looks such names up in the library of its place, so the string has to match the art exactly,
 * while the constant may be called anything. As the constants are inline, several sources can
 * include them.
 */
#pragma once
#include "game/names/ArtName.h"

/// What the places have: five pictures in each country, five neighbours on each hill, asleep (a1) and awake
/// (a2).
namespace game::travel {

// Countries
inline constexpr PictureName Background_gradient{"Background_gradient"};
inline constexpr PictureName Location_background_s{"Location_background_s"};
// One movie for each picture and no pair: while it sleeps, SleepingPicture lays the haze of the
// place over it.
inline constexpr MovieName world_level1_end{"world_level1_end"};
inline constexpr MovieName world_level2_end{"world_level2_end"};
inline constexpr MovieName world_level3_end{"world_level3_end"};
inline constexpr MovieName world_level4_end{"world_level4_end"};
inline constexpr MovieName world_level5_end{"world_level5_end"};

// Hills: levels 1 to 5
inline constexpr StaticMovieName Level_base2{"Level_base2"};
// Has to begin dark and end lit: frame 0 is shown beside a sleeper, the last one beside a
// neighbour already awake.
inline constexpr MovieName lamp_goes_on{"lamp_goes_on"};
inline constexpr MovieName cat_idle_a1{"cat_idle_a1"};
inline constexpr MovieName cat_idle_a2{"cat_idle_a2"};
inline constexpr MovieName bear_idle_a1{"bear_idle_a1"};
inline constexpr MovieName bear_idle_a2{"bear_idle_a2"};
inline constexpr MovieName penguin_idle_a1{"penguin_idle_a1"};
inline constexpr MovieName penguin_idle_a2{"penguin_idle_a2"};
inline constexpr MovieName snowman_idle_a1{"snowman_idle_a1"};
inline constexpr MovieName snowman_idle_a2{"snowman_idle_a2"};
inline constexpr MovieName grump_idle_a1{"grump_idle_a1"};
inline constexpr MovieName grump_idle_a2{"grump_idle_a2"};

inline constexpr MovieName deer_idle_a1{"deer_idle_a1"};
inline constexpr MovieName deer_idle_a2{"deer_idle_a2"};
inline constexpr MovieName beaver_idle_a1{"beaver_idle_a1"};
inline constexpr MovieName beaver_idle_a2{"beaver_idle_a2"};
inline constexpr MovieName cookies_idle_a1{"cookies_idle_a1"};
inline constexpr MovieName cookies_idle_a2{"cookies_idle_a2"};
inline constexpr MovieName bigfoot_idle_a1{"bigfoot_idle_a1"};
inline constexpr MovieName bigfoot_idle_a2{"bigfoot_idle_a2"};

}  // namespace game::travel

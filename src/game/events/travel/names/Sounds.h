/*
 * Names the sounds and the music that belong to the journey. A place holds a list of sounds
 * indexed by level, from which PlaceArrival::wake plays one: entry 0 if no picture is to wake,
 * otherwise the entry of the level whose picture wakes. An entry with an empty name is passed over
 * in silence. The remaining effects are asked for by name where they are needed.
 */
#pragma once
#include "game/names/SoundClass.h"

/// What one hears on the journey. In six countries a tune grows with each level: 0 is heard on arriving.
namespace game::travel {

// Six to a country, since the level runs from 0 to 5: one who comes back from winning level 3
// hears the tune that ends in 3. The numbers must not shift, or the tune no longer fits the
// pictures that are awake.
inline constexpr SoundClass TravelLocationS_AUS_0{"TravelLocationS_AUS_0"};
inline constexpr SoundClass TravelLocationS_AUS_1{"TravelLocationS_AUS_1"};
inline constexpr SoundClass TravelLocationS_AUS_2{"TravelLocationS_AUS_2"};
inline constexpr SoundClass TravelLocationS_AUS_3{"TravelLocationS_AUS_3"};
inline constexpr SoundClass TravelLocationS_AUS_4{"TravelLocationS_AUS_4"};
inline constexpr SoundClass TravelLocationS_AUS_5{"TravelLocationS_AUS_5"};
inline constexpr SoundClass TravelLocationS_COL_0{"TravelLocationS_COL_0"};
inline constexpr SoundClass TravelLocationS_COL_1{"TravelLocationS_COL_1"};
inline constexpr SoundClass TravelLocationS_COL_2{"TravelLocationS_COL_2"};
inline constexpr SoundClass TravelLocationS_COL_3{"TravelLocationS_COL_3"};
inline constexpr SoundClass TravelLocationS_COL_4{"TravelLocationS_COL_4"};
inline constexpr SoundClass TravelLocationS_COL_5{"TravelLocationS_COL_5"};
inline constexpr SoundClass TravelLocationS_EGY_0{"TravelLocationS_EGY_0"};
inline constexpr SoundClass TravelLocationS_EGY_1{"TravelLocationS_EGY_1"};
inline constexpr SoundClass TravelLocationS_EGY_2{"TravelLocationS_EGY_2"};
inline constexpr SoundClass TravelLocationS_EGY_3{"TravelLocationS_EGY_3"};
inline constexpr SoundClass TravelLocationS_EGY_4{"TravelLocationS_EGY_4"};
inline constexpr SoundClass TravelLocationS_EGY_5{"TravelLocationS_EGY_5"};
inline constexpr SoundClass TravelLocationS_GBR_0{"TravelLocationS_GBR_0"};
inline constexpr SoundClass TravelLocationS_GBR_1{"TravelLocationS_GBR_1"};
inline constexpr SoundClass TravelLocationS_GBR_2{"TravelLocationS_GBR_2"};
inline constexpr SoundClass TravelLocationS_GBR_3{"TravelLocationS_GBR_3"};
inline constexpr SoundClass TravelLocationS_GBR_4{"TravelLocationS_GBR_4"};
inline constexpr SoundClass TravelLocationS_GBR_5{"TravelLocationS_GBR_5"};
inline constexpr SoundClass TravelLocationS_JPN_0{"TravelLocationS_JPN_0"};
inline constexpr SoundClass TravelLocationS_JPN_1{"TravelLocationS_JPN_1"};
inline constexpr SoundClass TravelLocationS_JPN_2{"TravelLocationS_JPN_2"};
inline constexpr SoundClass TravelLocationS_JPN_3{"TravelLocationS_JPN_3"};
inline constexpr SoundClass TravelLocationS_JPN_4{"TravelLocationS_JPN_4"};
inline constexpr SoundClass TravelLocationS_JPN_5{"TravelLocationS_JPN_5"};
inline constexpr SoundClass TravelLocationS_MEX_0{"TravelLocationS_MEX_0"};
inline constexpr SoundClass TravelLocationS_MEX_1{"TravelLocationS_MEX_1"};
inline constexpr SoundClass TravelLocationS_MEX_2{"TravelLocationS_MEX_2"};
inline constexpr SoundClass TravelLocationS_MEX_3{"TravelLocationS_MEX_3"};
inline constexpr SoundClass TravelLocationS_MEX_4{"TravelLocationS_MEX_4"};
inline constexpr SoundClass TravelLocationS_MEX_5{"TravelLocationS_MEX_5"};
inline constexpr SoundClass FortuneWinS{"FortuneWinS"};                      // in the other countries
// Played by SleepingPicture at the moment the look changes, on hills only, and once for each
// waking.
inline constexpr SoundClass Complete_event_levelS{"Complete_event_levelS"};  // a neighbour wakes
inline constexpr SoundClass FailLevelS{"FailLevelS"};                        // on a hill
// Heard when the effect of the present is over, or straight away if there turned out to be nothing
// to take.
inline constexpr SoundClass MSREGiftS{"MSREGiftS"};
inline constexpr SoundClass SantaLoopS{"SantaLoopS"};
// These names follow no single pattern: some are words, some are codes with an underscore. So they
// cannot be put together from the code of a place and have to be written out as they are.
inline constexpr MusicClass BrazilS{"BrazilS"};
inline constexpr MusicClass USAS{"USAS"};
inline constexpr MusicClass IndiaS{"IndiaS"};
inline constexpr MusicClass DEU_S{"DEU_S"};
inline constexpr MusicClass SGP_S{"SGP_S"};
inline constexpr MusicClass TZA_S{"TZA_S"};
inline constexpr MusicClass PatrickGamePlayS{"PatrickGamePlayS"};

}  // namespace game::travel

#pragma once
#include "game/names/ArtName.h"

/// Of the interface's set what the streak shows.
namespace game::ui {

inline constexpr StaticMovieName badge_preLevel_musicBox1Mc{"badge_preLevel_musicBox1Mc"};
inline constexpr StaticMovieName badge_preLevel_musicBox2Mc{"badge_preLevel_musicBox2Mc"};
inline constexpr StaticMovieName badge_preLevel_musicBox3Mc{"badge_preLevel_musicBox3Mc"};
inline constexpr StaticMovieName music_box_light{"music_box_light"};
inline constexpr StaticMovieName musicBox_bgMc{"musicBox_bgMc"};

}  // namespace game::ui

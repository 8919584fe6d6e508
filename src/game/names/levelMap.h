#pragma once
#include "game/names/ArtName.h"

/// The map of levels, and the presents that candies buy.
namespace game::levelMap {

inline constexpr PictureName music_box_icon{"music_box_icon"};
inline constexpr PictureName red_icon_el1{"red_icon_el1"};
inline constexpr PictureName WatchRewardIcon{"WatchRewardIcon"};

// Behind a countdown that gets more days
inline constexpr MovieName explosion_effect_a1{"explosion_effect_a1"};

inline constexpr StaticMovieName ui_back_container2{"ui_back_container2"};

inline constexpr MovieName CandyIconLevelAnim{"CandyIconLevelAnim"};

}  // namespace game::levelMap

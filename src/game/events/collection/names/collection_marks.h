#pragma once
#include "game/names/ArtName.h"

/// The album on the map, and what stands for its items in any gift.
namespace game::collection {

inline constexpr MovieName collections_A1_icon{"collections_A1_icon"};
inline constexpr MovieName steep_turns_2024_a1_icon_in{"steep_turns_2024_a1_icon_in"};
inline constexpr PictureName collection_gold_reward{"collection_gold_reward"};
inline constexpr PictureName collection_silver_reward{"collection_silver_reward"};
inline constexpr PictureName crown_active{"crown_active"};

}  // namespace game::collection

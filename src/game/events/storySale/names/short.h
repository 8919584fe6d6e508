#pragma once
#include "game/names/ArtName.h"

/// The sale without pages.
namespace game::storySale {

inline constexpr MovieName effect_dessapiar_a1{"effect_dessapiar_a1"};
inline constexpr StaticMovieName story_sale_blur_c1{"story_sale_blur_c1"};
inline constexpr StaticMovieName s_story_sale_watch_counter_c1{"s_story_sale_watch_counter_c1"};
inline constexpr MovieName s_story_sale_sand_watch_a1{"s_story_sale_sand_watch_a1"};
inline constexpr StaticMovieName s_story_sale_bg_bloc_bg1{"s_story_sale_bg_bloc_bg1"};
inline constexpr StaticMovieName s_story_sale_bg_bloc_bg2{"s_story_sale_bg_bloc_bg2"};
inline constexpr StaticMovieName label_line_new_red_c1{"label_line_new_red_c1"};
inline constexpr StaticMovieName icon_check_c1{"icon_check_c1"};

}  // namespace game::storySale

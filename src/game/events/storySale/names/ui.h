#pragma once
#include "game/names/ArtName.h"

/// The sale as a picture book: the same names for every story.
namespace game::storySale {

inline constexpr StaticMovieName ui_story_sale_bgMc{"ui_story_sale_bgMc"};
inline constexpr StaticMovieName ui_story_sale_words_bgMc{"ui_story_sale_words_bgMc"};
inline constexpr StaticMovieName StorySaleDialogDecorationStatic{"StorySaleDialogDecorationStatic"};
inline constexpr StaticMovieName shop_pack_6aMc{"shop_pack_6aMc"};
inline constexpr StaticMovieName shop_pack_7Mc{"shop_pack_7Mc"};
inline constexpr StaticMovieName shop_pack_8Mc{"shop_pack_8Mc"};
inline constexpr StaticMovieName new_counter_story_sale_bg1{"new_counter_story_sale_bg1"};
inline constexpr MovieName effect_dessapiar{"effect_dessapiar"};

}  // namespace game::storySale

/*
 * Gives art its names as typed constants, each spelled exactly like its string. The type keeps
 * pictures, static movies and movies apart at compile time.
 */
#pragma once
#include "game/names/ArtName.h"

/// Of the map's set what offers, the pot and the candies show.
namespace game::levelMap {

// CandyIcon turns this about a foot at 110, 190, a point that belongs to this picture's measures.
inline constexpr PictureName candy_jar{"candy_jar"};

// Offers
inline constexpr MovieName awesomeDealIcon{"awesomeDealIcon"};
inline constexpr MovieName SpecialOffer_pack1{"SpecialOffer_pack1"};
inline constexpr MovieName SpecialOffer_pack2{"SpecialOffer_pack2"};
inline constexpr MovieName SpecialOffer_pack3{"SpecialOffer_pack3"};

inline constexpr StaticMovieName Counter_Bg_eMc{"Counter_Bg_eMc"};
inline constexpr StaticMovieName Counter_boarder_lMc{"Counter_boarder_lMc"};
inline constexpr StaticMovieName pot_icon_panel{"pot_icon_panel"};

// CandyIcon stops this at a frame from 0 to 99, according to the candies.
inline constexpr MovieName Counter_progressMc{"Counter_progressMc"};
inline constexpr MovieName pot_icon_active{"pot_icon_active"};
inline constexpr MovieName pot_icon_inactive{"pot_icon_inactive"};
// CandiesDialog lists these three by the present's index.
inline constexpr MovieName present1_static{"present1_static"};
inline constexpr MovieName present2_static{"present2_static"};
inline constexpr MovieName present3_static{"present3_static"};
// Played once in CandiesDialog, where the rule texts fade in by its timing.
inline constexpr MovieName tip_candy_event{"tip_candy_event"};

}  // namespace game::levelMap

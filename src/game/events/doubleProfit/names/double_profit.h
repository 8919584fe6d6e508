#pragma once
#include "game/names/ArtName.h"

/// Double diamonds: the dialog and the icon that only developers see.
namespace game::doubleProfit {

inline constexpr StaticMovieName dialogue_double_profit_c1{"dialogue_double_profit_c1"};
inline constexpr MovieName double_profit_shine_a1{"double_profit_shine_a1"};
inline constexpr MovieName double_profit_gifts_a1{"double_profit_gifts_a1"};
inline constexpr StaticMovieName btn_short_green2_c1{"btn_short_green2_c1"};
inline constexpr MovieName double_profit_icon_a1{"double_profit_icon_a1"};

}  // namespace game::doubleProfit

#pragma once
#include "game/kit/views/View.h"

namespace game {

/// A card that spans the shop, and the middle of its button.
inline constexpr Point WIDE_CARD{1370, 600}, WIDE_CARD_BUTTON{685, 560};

/// Makes a card something to buy: it gets a green button with the price, and a tap anywhere on it counts.
/// Either clicks before it acts.
void addPriceControls(View* card, Point size, Point buttonPlace, std::string_view price,
                      const Callback<>& buy);

}  // namespace game

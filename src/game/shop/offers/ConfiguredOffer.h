#pragma once
#include "game/shop/products/IAPData.h"

/// What starter packs and special offers have in common on their way from the configuration to the player.
namespace game {

/// Throws at a discount or at counts that can't be meant.
IAPData readOffer(const core::Value& raw);

/// Gives it the two prices that are shown: the store's, or until that has told them its own in dollars.
void setShownPrices(IAPData& offer, std::string priceInDollars);

}  // namespace game

#pragma once
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

/// What a product holds at this moment, as a request keeps it. None for what isn't on offer.
Value contentsNow(std::string_view product);

/// What a payment brings: all that was promised, and more where the product holds more by now.
Value contentsToGive(const PurchaseRequest& request);

/// Gives it, in the save of the receipt. False when nobody can say yet what that is: then nothing was given.
bool deliver(const PurchaseRequest& purchase);

}  // namespace game

#pragma once
#include <string>

#include "core/Hold.h"

namespace game {

/// Where the player buys this, as the server's rows name it. An event that knows better, like the season pass
/// of its two dialogs or a shop for lives, gives PurchaseManager a name of its own.
std::string getIAPLocation(std::string_view productId);

/// As long as it is held, the player is about to begin a level, and what he buys on the map is logged so.
[[nodiscard]] core::Hold logPurchasesBeforeLevel();

/// As long as it is held, what is bought on the way is logged there: a shop for lives has led into that for
/// diamonds.
[[nodiscard]] core::Hold logPurchasesAt(std::string_view location);

}  // namespace game

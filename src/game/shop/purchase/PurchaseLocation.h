#pragma once
#include <string>

namespace game {

/// Where the player buys this, as the server's rows name it. An event that knows better, like the season pass
/// of its two dialogs or a shop for lives, gives PurchaseManager a name of its own.
std::string getIAPLocation(std::string_view productId);

}  // namespace game

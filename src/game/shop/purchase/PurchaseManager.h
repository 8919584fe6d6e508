#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Asks the store for a product. What comes of it is the business of SuccessPurchaseResolver, whoever is
/// still there to see it; views listen to `app()->itemPurchasedEvent`.
class PurchaseManager {
public:
    /// Notes what the player was shown, covers the screen and asks. While another purchase runs it only says
    /// so, and gives false. Without a `location` the logs tell where the player is now.
    static bool tryToPurchaseProduct(std::string_view product, std::string_view location = {});
    /// It has been asked for, and the store hasn't answered yet; perhaps in an earlier run.
    static bool isOpen(std::string_view product);
    /// The same, but asked for in this run: then an answer is sure to come.
    static bool isAwaited(std::string_view product);
};

}  // namespace game

#pragma once
#include "game/shop/products/IAPItemData.h"

namespace game {

struct SpecialOfferLoggerAction {
    static constexpr std::string_view DISPLAYED = "displayed", PURCHASED = "purchased";
};

/// Tells how a starter pack that a trigger has raised fares: when it is first shown, and what the player buys
/// first while it runs.
class SpecialOfferLogger {
public:
    /// `given` is what a purchase has just brought.
    static void logOffersAction(std::string_view productId, std::string_view action,
                                const IAPItemData& given = {});
};

}  // namespace game

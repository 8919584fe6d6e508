#pragma once
#include "game/shop/offers/ShopDiscountsDialogBase.h"

namespace game {

/// Not built yet: announces a starter pack.
class StarterPackDialog : public ShopDiscountsDialogBase {};

struct StarterPackDialogController {
    /// On the current screen. False when there is no pack to announce.
    static bool tryToShowDialog(bool onlyForBGroup = false);
};

}  // namespace game

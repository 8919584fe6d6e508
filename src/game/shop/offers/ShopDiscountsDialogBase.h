#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The base of offers. They lie above the diamond counter, and keep clear of the banner.
class ShopDiscountsDialogBase : public FrondelDialog {
public:
    Group* preferredLayer() const override;

protected:
    void adaptDialogSize(double extraSize1 = 0, double extraSize2 = 0) override;
};

}  // namespace game

#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Tells that any purchase ends the adverts, and leads to the shop.
class NoAdsDialog : public FrondelDialog {
protected:
    DialogLook look() const override;
    void fill() override;

private:
    void openShop();
};

}  // namespace game

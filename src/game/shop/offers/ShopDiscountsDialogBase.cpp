#include "game/shop/offers/ShopDiscountsDialogBase.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/mobile/AdManager.h"

namespace game {

Group* ShopDiscountsDialogBase::preferredLayer() const { return appLayers()->superDialog; }

void ShopDiscountsDialogBase::adaptDialogSize(double extraSize1, double extraSize2) {
    FrondelDialog::adaptDialogSize(extraSize1, extraSize2);
    _panel->setY(_panel->y() - app()->ads->adHeight() / 2);
}

}  // namespace game

/*
 * Places the dialog on the super dialog layer. After the base class has fitted it, the panel moves
 * up by half of the ad height.
 */
#include "project/dialog/shop/ShopDiscountsDialogBase.h"

#include "project/app/AppLayers.h"
#include "project/app/Application.h"
#include "project/managers/AdManager.h"

namespace game {

Group* ShopDiscountsDialogBase::preferredLayer() const { return appLayers()->superDialog; }

void ShopDiscountsDialogBase::adaptDialogSize(double extraSize1, double extraSize2) {
    FrondelDialog::adaptDialogSize(extraSize1, extraSize2);
    _panel->setY(_panel->y() - app()->ads->adHeight() / 2);
}

}  // namespace game

#include "game/play/boosterShop/BuyBoostersController.h"

#include "game/board/GameLocation.h"
#include "game/play/boosterShop/BoosterShopDialog.h"

namespace game {

void BuyBoostersController::showDialog(int number) {
    if (_pause) return;
    _pause = own(loc()->pause.hold());
    auto* dialog = game::showDialog<BoosterShopDialog>(this, number);
    listen(dialog->bought, [this, number] { onBought(number); });
    listen(dialog->removeEvent, on<&BuyBoostersController::onRemoveDialog>(this));
}

void BuyBoostersController::onBought(int number) {
    _boosterWasBought = _isBoughtNow = true;
    boosterBought.dispatch(number);
}

void BuyBoostersController::onRemoveDialog() {
    _pause = free(_pause);
    closed.dispatch(std::exchange(_isBoughtNow, false));
}

}  // namespace game

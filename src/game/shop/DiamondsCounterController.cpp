#include "game/shop/DiamondsCounterController.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

namespace {

/// There a counter is part of the picture, and a dialog's lies exactly on it.
bool isOnAMap() {
    const ScreenManager* screens = app()->screenManager;
    return !screens->currentScreen || screens->isOn(ScreenNames::LEVEL_PACK) ||
           screens->isOn(ScreenNames::TRAVEL_EVENT) || screens->isOn(ScreenNames::BUILD_EVENT);
}

}  // namespace

void DiamondsCounterController::onStart() {
    DiamondsCounter* counter = _diamondCounter = own(make<DiamondsCounter>(_withButton));
    counter->content()->setY(_y);
    if (!isOnAMap()) counter->slideIn(_y);

    DiamondsShopFacade* shop = DiamondsShopFacade::getInstance();
    listen(counter->showDiamondDialogEvent, on<&DiamondsCounterController::showDiamondDialog>(this));
    listen(shop->dialogOpened, on<&DiamondsCounter::hidePlusBtn>(counter));
    listen(shop->dialogClosed, on<&DiamondsCounter::showPlusBtn>(counter));
    listen(app()->diamondCounterBringBackEvent, on<&DiamondsCounterController::bringBack>(this));
    listen(app()->diamondCounterBringFrontEvent, on<&DiamondsCounterController::bringFront>(this));
}

void DiamondsCounterController::showDiamondDialog() {
    DiamondsShopFacade::getInstance()->openShopDialog(false);
}

void DiamondsCounterController::bringBack() { _diamondCounter->moveInto(app()->layers->screen); }
void DiamondsCounterController::bringFront() { _diamondCounter->moveInto(app()->layers->diamonds); }

}  // namespace game

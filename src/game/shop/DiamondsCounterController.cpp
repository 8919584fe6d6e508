/*
 * Puts a diamond counter on screen and ties it to the shop: the counter's own event opens the shop
 * dialog, and the shop's opened and closed events hide and show the plus. DiamondsBehind holds a
 * lock that picks the counter's layer. takePlace reads that lock afresh at each change and keeps
 * no state of its own.
 */
#include "game/shop/DiamondsCounterController.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

namespace {

/// There a counter is part of the picture, and a dialog's lies exactly on it.
bool isOnAMap() {
    const ScreenManager* screens = app()->screenManager;
    // With no current screen this is true as well, so the counter then stands at _y at once,
    // without sliding in.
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
    listen(singleton<DiamondsBehind>()->changed, on<&DiamondsCounterController::takePlace>(this));
    // The changed event tells only of later changes, so a lock that is already held at the start
    // has to be applied here.
    if (singleton<DiamondsBehind>()->lock.isHeld()) takePlace();
}

void DiamondsCounterController::showDiamondDialog() {
    // With false the shop brings no counter, since this one is there already.
    DiamondsShopFacade::getInstance()->openShopDialog(false);
}

void DiamondsCounterController::takePlace() {
    const AppLayers* layers = app()->layers;
    _diamondCounter->moveInto(singleton<DiamondsBehind>()->lock.isHeld() ? layers->screen : layers->diamonds);
}

}  // namespace game

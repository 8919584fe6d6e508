#include "game/shop/offers/StarterPackDialogController.h"

#include "game/app/Application.h"
#include "game/shop/offers/StarterPacksManager.h"

namespace game {

bool StarterPackDialogController::tryToShowDialog(bool onlyForBGroup) {
    const Value pack = app()->starterPacksManager->getCurrentCanBeShownStarterPack();
    if (pack.isNone() || (onlyForBGroup && pack["group"].text() != "B")) return false;
    showDialog<StarterPackDialog>(app()->starterPacksManager);
    return true;
}

}  // namespace game

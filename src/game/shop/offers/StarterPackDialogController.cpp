/*
 * Lets the manager decide whether a starter pack is to be announced, and opens its dialog if so.
 */
#include "game/shop/offers/StarterPackDialogController.h"

#include "game/app/Application.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/offers/views/StarterPackDialog.h"

namespace game {

bool StarterPackDialogController::tryToShowDialog() {
    const std::optional<IAPData> pack = app()->starterPacksManager->getStarterPackForShowingAnnounce();
    return pack && showDialog<StarterPackDialog>(app()->starterPacksManager, *pack);
}

void StarterPackDialogController::tryToShowAfterDefeat() {
    const std::optional<IAPData> pack = app()->starterPacksManager->getCurrentCanBeShownStarterPack();
    // A pack already marked as announced is passed over here, and so is one raised by a loss with
    // spending.
    if (pack && !pack->isAnnounceShowedEver && !StarterPackTrigger::isFailWithSpending(pack->triggerID))
        tryToShowDialog();
}

}  // namespace game

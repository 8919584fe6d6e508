#include "game/events/endlessOffer/EndlessOfferCheatDialog.h"

#include "game/calendar/Events.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/endlessOffer/dialog/EndlessOfferMainDialog.h"

namespace game {

void EndlessOfferCheatDialog::createButtons() {
    createSimpleCheatButton("Reset", [] { EndlessOfferFeatureManager::getInstance()->cheatResetUserData(); });
    addNewColumn();
    createSimpleCheatButton("MainDialog", [this] {
        if (eventLibrary(EndlessOfferFeatureManager::getInstance()->iconSet()))
            EndlessOfferMainDialog::open(app(), EndlessOfferMainDialog::BY_PLAYER);
        forceClose();
    });
    createSimpleCheatButton("updateItems",
                            [] { EndlessOfferFeatureManager::getInstance()->chainChanged.dispatch(); });
}

}  // namespace game

/*
 * Gives developers buttons that open the sale or undo what the save remembers of it.
 */
#include "game/events/storySale/StorySaleCheatDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/storySale/StorySaleDialog.h"
#include "game/events/storySale/StorySaleSaveData.h"

namespace game {

void StorySaleCheatDialog::createButtons() {
    createSimpleCheatButton("openDialog", [] { StorySaleDialog::open(app()); });
    // Forces the book whatever the configuration says, though the sale must still be ready.
    createSimpleCheatButton("oOldDialog", [] {
        constexpr bool IS_BOOK = true;
        if (StorySaleEventManager::getInstance()->IsEventReady()) showDialog<StorySaleDialog>(app(), IS_BOOK);
    });
    createSimpleCheatButton("clearPurchase", [] {
        StorySaleSaveData* sale = StorySaleSaveData::getInstance();
        // All three marks go together, and the write below keeps the change after a restart.
        sale->boughtPack1StorySale = sale->boughtPack2StorySale = sale->boughtPack3StorySale = false;
        appData()->write();
    });
    createSimpleCheatButton("clearSeen", [] {
        StorySaleSaveData::getInstance()->lastSeenStorySaleDate = LONG_PAST;
        appData()->write();
    });
}

}  // namespace game

#include "game/events/storySale/StorySaleCheatDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/storySale/StorySaleDialog.h"

namespace game {

void StorySaleCheatDialog::createButtons() {
    createSimpleCheatButton("openDialog", [] { StorySaleDialog::open(app()); });
    createSimpleCheatButton("oOldDialog", [] {
        constexpr bool IS_BOOK = true;
        if (StorySaleEventManager::getInstance()->IsEventReady()) showDialog<StorySaleDialog>(app(), IS_BOOK);
    });
    createSimpleCheatButton("clearPurchase", [] {
        AppData* data = appData();
        data->boughtPack1StorySale = data->boughtPack2StorySale = data->boughtPack3StorySale = false;
        data->write();
    });
    createSimpleCheatButton("clearSeen", [] {
        appData()->lastSeenStorySaleDate = LONG_PAST;
        appData()->write();
    });
}

}  // namespace game

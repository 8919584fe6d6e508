#include "game/cheats/ReviewIAPsCheatDialog.h"

#include "game/app/Application.h"
#include "game/events/build/BuildEventManager.h"

namespace game {

void ReviewIAPsCheatDialog::createButtons() {
    theBuildEvent()->cheatEventForReviewer();
    for (const int number : {1, 2, 3, 4})
        createSimpleCheatButton(join("Offer ", number), [this, number] {
            onClose();
            theBuildEvent()->showExtensionForReviewer(join("kvl_decoroffer_extratime_v", number));
        });
}

}  // namespace game

/*
 * Makes four numbered buttons, each of which closes the dialog before it asks for its offer;
 * begin() runs ahead of them all.
 */
#include "game/cheats/ReviewIAPsCheatDialog.h"

#include "game/app/Application.h"
#include "game/events/build/BuildEventCheatDialog.h"

namespace game {

void ReviewIAPsCheatDialog::createButtons() {
    BuildEventForReviewer::begin();
    for (const int number : {1, 2, 3, 4})
        createSimpleCheatButton(join("Offer ", number), [this, number] {
            onClose();
            BuildEventForReviewer::offer(join("kvl_decoroffer_extratime_v", number));
        });
}

}  // namespace game

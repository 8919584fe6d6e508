/*
 * Marks the board's badges dialog as shown, then takes itself off through a zero-delay timer.
 */
#include "game/events/competition/PreCompleteBadgesDialog.h"

#include "game/board/GameLocation.h"

namespace game {

void PreCompleteBadgesDialog::onOpened() {
    loc()->setPreCompleteBadgesDialogIsShowed();
    after(0, on<&PreCompleteBadgesDialog::onRemove>(this));
}

}  // namespace game

/*
 * Marks itself as shown on the location, then closes from the clock, outside build(), and sends
 * completedEvent again so that completion goes on.
 */
#include "project/specialEvents/competition/dialog/PreCompleteBadgesDialog.h"

#include "project/location/GameLocation.h"

namespace game {

void PreCompleteBadgesDialog::build() {
    Dialog::build();
    loc()->setPreCompleteBadgesDialogIsShowed();
    addDelayedCall(globalClock(), 0, on<&PreCompleteBadgesDialog::onRemove>(this));
}

void PreCompleteBadgesDialog::onRemove() {
    Dialog::onRemove();
    loc()->completedEvent.dispatch();
}

}  // namespace game

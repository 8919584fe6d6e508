#include "game/events/competition/PreCompleteBadgesDialog.h"

#include "game/board/GameLocation.h"

namespace game {

void PreCompleteBadgesDialog::onOpened() {
    loc()->setPreCompleteBadgesDialogIsShowed();
    after(0, on<&PreCompleteBadgesDialog::onRemove>(this));
}

void PreCompleteBadgesDialog::onRemove() {
    Dialog::onRemove();
    loc()->completedEvent.dispatch();
}

}  // namespace game

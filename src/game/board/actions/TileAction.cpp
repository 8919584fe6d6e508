/*
 * Starts an action at most once and lets it end once: end() destroys it before reporting to the
 * queue, and does nothing when disposed.
 */
#include "game/board/actions/TileAction.h"

#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"

namespace game {

void TileAction::start() {
    if (!std::exchange(_isStarted, true)) doAction();
}

void TileAction::endAfter(double seconds) {
    free(_plannedEnd);
    _plannedEnd = after(seconds, on<&TileAction::end>(this));
}

void TileAction::end() {
    if (isDisposed()) return;
    destroy();
    loc()->actionHandler->onActionEnded(this);
}

}  // namespace game

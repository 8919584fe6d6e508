#include "game/play/start/LevelEvent.h"

#include "game/play/dialogs/PauseExitDialog.h"

namespace game {

Ref<PauseExitDialog> LevelEvent::createExitDialog() { return nullptr; }

void inTurn(LevelEvents events, void (LevelEvent::*turn)(Callback<>), Callback<> done) {
    if (events.empty()) return done();
    const Ref<LevelEvent> first = events.front();
    events.erase(events.begin());
    Object* owner = done.owner();
    (first->*turn)(Callback<>(on(owner, [=] { inTurn(events, turn, done); })).tiedTo(owner));
}

}  // namespace game

/*
 * Queues the level's events so that each one's callback starts the next, and ends with `done`.
 */
#include "game/play/start/LevelEvent.h"

#include "game/play/dialogs/PauseExitDialog.h"

namespace game {

Ref<PauseExitDialog> LevelEvent::createExitDialog() { return nullptr; }

void inTurn(LevelEvents events, void (LevelEvent::*turn)(Callback<>), Callback<> done) {
    if (events.empty()) return done();
    const Ref<LevelEvent> first = events.front();
    events.erase(events.begin());
    Object* owner = done.owner();
    // Shared by the callback and the failure path: a turn that calls back and then throws still
    // moves the queue on only once.
    const auto isOver = std::make_shared<bool>(false);
    const auto goOn = [=] {
        if (!std::exchange(*isOver, true)) inTurn(events, turn, done);
    };
    bool hasFailed = true;
    guarded([&] {
        (first->*turn)(Callback<>(on(owner, goOn)).tiedTo(owner));
        hasFailed = false;
    });
    if (hasFailed) goOn();
}

}  // namespace game

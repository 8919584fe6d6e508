#include "game/play/start/LevelEvent.h"

#include "game/events/competition/CompetitionInLevel.h"
#include "game/events/streak/StreakInLevel.h"
#include "game/play/dialogs/PauseExitDialog.h"

namespace game {

/// Not built yet: travel, build event and expedition stand before the streak, the season pass after the race.
LevelEvents createLevelEvents() {
    return {
        make<StreakInLevel>(),
        make<CompetitionInLevel>(),
    };
}

Ref<PauseExitDialog> LevelEvent::createExitDialog() { return nullptr; }

void inTurn(LevelEvents events, void (LevelEvent::*turn)(Callback<>), Callback<> done) {
    if (events.empty()) return done();
    const Ref<LevelEvent> first = events.front();
    events.erase(events.begin());
    Object* owner = done.owner();
    (first->*turn)(Callback<>(on(owner, [=] { inTurn(events, turn, done); })).tiedTo(owner));
}

}  // namespace game

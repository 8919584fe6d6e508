#pragma once
#include <vector>

#include "game/kit/views/Controller.h"

namespace game {

class PauseExitDialog;

/// How an event takes part in one level. The questions come in this order, and each has "not at all" for an
/// answer.
class LevelEvent : public Controller {
public:
    /// For the panel that tells what this level collects.
    virtual Node* createHintBadge() { return nullptr; }
    /// Puts what it gives on the board, once the lessons are over. The level can't be paused until `done`.
    virtual void placeStartBoosters(Callback<> done) { done(); }
    /// Its own question to a player who is about to leave, and would lose something by that.
    virtual Ref<PauseExitDialog> createExitDialog();
    /// Shows what the win has brought, before the complete dialog.
    virtual void celebrate(Callback<> done) { done(); }
};

using LevelEvents = std::vector<Ref<LevelEvent>>;

/// Lets one after the other take its turn:     inTurn(events, &LevelEvent::celebrate, on<…>(this));
/// One that throws has had it.
void inTurn(LevelEvents events, void (LevelEvent::*turn)(Callback<>), Callback<> done);

}  // namespace game

#pragma once
#include "game/board/actions/TileAction.h"

namespace game {

/// Keeps the pieces from falling while an obstacle answers a hit by itself.
class WaitAction : public TileAction {
public:
    explicit WaitAction(double seconds = FINISH_DELAY) : _seconds(seconds) {}

private:
    void doAction() override { endAfter(_seconds); }

    double _seconds;
};

}  // namespace game

#pragma once
#include "game/play/hud/HudView.h"

namespace game {

/// The moves that are left. When they come to five, a red light begins to beat behind them, once in a level.
class MoveProgress : public HudView {
protected:
    void build() override;

private:
    void update();
    void startPulse();
    void beat();

    Ref<SmartTextField> _number;
    Ref<Node> _redBundle;
    int _shownMoves = 0;
    bool _wasPulseStarted = false;
};

}  // namespace game

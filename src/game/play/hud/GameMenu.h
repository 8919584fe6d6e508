#pragma once
#include "game/play/hud/StarProgress.h"

namespace game {

/// Not built yet: the panels around the board.
class GameMenu : public Object {
public:
    void updateYPositions() {}

    const Ref<StarProgress> starProgress = make<StarProgress>();
    bool boosterWasBought = false;  // in this level
};

}  // namespace game

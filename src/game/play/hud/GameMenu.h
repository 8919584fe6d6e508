#pragma once
#include "game/play/hud/StarProgress.h"

namespace game {

/// The panels around the board.
class GameMenu : public Object {
public:
    void updateYPositions() {}

    const Ref<StarProgress> starProgress = make<StarProgress>();
    bool boosterWasBought = false;  // in this level
};

}  // namespace game

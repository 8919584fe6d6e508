#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// Tells the player that the board is being shuffled: a banner under a garland drops in over a shadow.
class ShuffleView : public BoardElement {
public:
    static constexpr double SHOW_TIME = 24 / 30.0, HIDE_TIME = 26 / 30.0;

    void hide() {}
};

}  // namespace game

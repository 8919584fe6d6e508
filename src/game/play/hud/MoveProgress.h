#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the moves of a level.
class MoveProgress : public Object {
public:
    int leftMoves = 0;
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the stars that the score has earned.
class StarProgress : public Object {
public:
    int starsCount = 0;
    /// Whatever the score.
    void setThreeStars() { starsCount = 3; }
};

}  // namespace game

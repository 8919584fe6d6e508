#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: a chest and its key, to be found along the levels.
class LevelUpManager : public Controller {
public:
    void clearProgress();
};

}  // namespace game

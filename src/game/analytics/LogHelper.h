#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: what records of the player's actions have in common.
class LogHelper : public Object {
public:
    int lastPlayedLevel = 0;
};

}  // namespace game

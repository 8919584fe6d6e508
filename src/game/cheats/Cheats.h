#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the developer's layer above the game.
class Cheats : public Object {
public:
    void onCommonLoaded() {}
};

}  // namespace game

#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// The root of all that the game shows.
class Game : public Group {
public:
    void launchApp();
};

}  // namespace game

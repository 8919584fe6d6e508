#pragma once
#include "game/kit/views/Controller.h"
#include "game/levels/PreLevelData.h"

namespace game {

struct LevelAnswer;

/// Leads from the title screen straight into the level that waits for the player, or to the map if that can't
/// be loaded.
class FTUEAutoStartLevelScreenController : public Controller {
public:
    void start();

private:
    void onLevel(const LevelAnswer& answer);

    PreLevelData _level;
};

}  // namespace game

#pragma once
#include "project/abstract/Controller.h"
#include "project/data/PreLevelData.h"

namespace game {

/// Starts the level that a player has asked for.
class PreLevelPlayResolver : public Controller {
public:
    void resolveAction(const PreLevelData& data);

private:
    void fromLevelPack(const PreLevelData& data);
};

}  // namespace game

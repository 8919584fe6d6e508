#pragma once
#include "game/app/Framework.h"
#include "game/levels/PreLevelData.h"

namespace game {

/// Starts the level that a player has asked for.
class PreLevelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);

private:
    void fromLevelPack(const PreLevelData& data);
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"
#include "game/levels/PreLevelData.h"

namespace game {

/// Not built yet: starts the level that a player has asked for.
class PreLevelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);

private:
    void fromLevelPack(const PreLevelData& data);
};

}  // namespace game

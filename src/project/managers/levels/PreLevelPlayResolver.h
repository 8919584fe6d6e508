#pragma once
#include "project/data/PreLevelData.h"
#include "teskFramework/Framework.h"

namespace game {

/// Starts the level that a player has asked for.
class PreLevelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);

private:
    void fromLevelPack(const PreLevelData& data);
};

}  // namespace game

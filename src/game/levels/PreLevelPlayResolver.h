#pragma once
#include "game/app/Framework.h"
#include "game/levels/PreLevelData.h"

namespace game {

/// Starts the level that a player has asked for, in the way of the place where the wish came from. A level
/// that isn't loaded yet is loaded first; if it can't be, that is reported and the screen stays.
class PreLevelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);

private:
    void fromComplete(const PreLevelData& data);
    void fromCollectibles(const PreLevelData& data);
    void fromLevelPack(const PreLevelData& data);
    void fromTravelEventMap(const PreLevelData& data);
    void fromBuildEventMap(const PreLevelData& data);
    void fromExpeditionEventMap(const PreLevelData& data);
};

/// The player has closed the dialog before a level. After a win that leads to the map; elsewhere nowhere.
class PreLevelCancelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);
};

}  // namespace game

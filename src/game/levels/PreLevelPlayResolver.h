#pragma once
#include "game/app/Framework.h"
#include "game/levels/PreLevelData.h"

namespace game {

struct LevelAnswer;

/// Starts the level that a player has asked for, in the way of the place where the wish came from. A level
/// that isn't loaded yet is loaded first; if it can't be, the player is told and the screen stays.
class PreLevelPlayResolver : public Object {
public:
    explicit PreLevelPlayResolver(Callback<> onNotLoaded = {}) : _onNotLoaded(std::move(onNotLoaded)) {}

    void resolveAction(const PreLevelData& data);

private:
    template <typename LevelsScreen, typename... Arguments>
    void openCurrentLevel(Arguments... arguments);
    void fromComplete(const PreLevelData& data);
    void fromCollectibles(const PreLevelData& data);
    void fromLevelPack(const PreLevelData& data);
    void fromTravelEventMap(const PreLevelData& data);
    void fromBuildEventMap(const PreLevelData& data);
    void fromExpeditionEventMap(const PreLevelData& data);

    Callback<> _onNotLoaded;
};

/// The player gets a notice, on the screen that is coming if one is, and the developers an error.
void tellThatLevelIsNotLoaded(int levelNum, const LevelAnswer& answer);

/// The player has closed the dialog before a level. After a win that leads to the map; elsewhere nowhere.
class PreLevelCancelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);
};

}  // namespace game

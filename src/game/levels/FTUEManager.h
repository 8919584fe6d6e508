#pragma once
#include <optional>

#include "game/app/saves/SavedSlice.h"
#include "game/levels/PreLevelData.h"

namespace game {

/// An experiment with a new player's first levels: one follows the other without the map, and Play on the
/// title screen goes on with the level that was left.
class FTUEManager : public SavedSlice<FTUEManager> {
public:
    FTUEManager() : SavedSlice({field<&FTUEManager::uncompletedLevel>()}) {}
    static FTUEManager* getInstance() { return singleton<FTUEManager>(); }

    /// The player is in it.
    bool abTestAvailable() const;
    /// Play starts a level at once.
    bool autoStartAvailable() const;

    std::optional<PreLevelData> uncompletedLevel;
    void saveUncompletedPreLevelData(const std::optional<PreLevelData>& data);
};

}  // namespace game

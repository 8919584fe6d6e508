#pragma once
#include "project/app/SavedSlice.h"

namespace game {

/// A new player's first steps, from level to level.
class FTUEManager : public SavedSlice<FTUEManager> {
public:
    FTUEManager() : SavedSlice({field<&FTUEManager::uncompletedLevel>()}) {}
    static FTUEManager* getInstance() { return singleton<FTUEManager>(); }

    Value uncompletedLevel;  // goes on with the next start
};

}  // namespace game

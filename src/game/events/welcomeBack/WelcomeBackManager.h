#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: the gift for players who were away for long.
class WelcomeBackManager : public SavedSlice<WelcomeBackManager> {
public:
    WelcomeBackManager() : SavedSlice({field<&WelcomeBackManager::welcomeBackConfig>()}) {}
    static WelcomeBackManager* getInstance() { return singleton<WelcomeBackManager>(); }

    Value welcomeBackConfig;
};

}  // namespace game

#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: which level files are in play, as last heard from the server.
class LevelsLoaderDataProvider : public SavedSlice<LevelsLoaderDataProvider> {
public:
    LevelsLoaderDataProvider() : SavedSlice({field<&LevelsLoaderDataProvider::levelsConfig>()}) {}
    static LevelsLoaderDataProvider* getInstance() { return singleton<LevelsLoaderDataProvider>(); }

    Value levelsConfig;
};

}  // namespace game

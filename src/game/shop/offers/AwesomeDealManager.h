#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: a deal that the server's configuration describes.
class AwesomeDealManager : public SavedSlice<AwesomeDealManager> {
public:
    AwesomeDealManager() : SavedSlice({field<&AwesomeDealManager::awesomeDealConfig>()}) {}
    static AwesomeDealManager* getInstance() { return singleton<AwesomeDealManager>(); }

    /// May come before there is a saved state.
    void setExternalConfig(const Value& raw);
    void init() override;

    Value awesomeDealConfig;
};

}  // namespace game

#pragma once
#include "game/kit/screens/Screen.h"
#include "game/levels/LevelPackInitData.h"

namespace game {

/// Not built yet: the level map. So far it offers the next level.
class LevelPack : public Screen {
public:
    explicit LevelPack(LevelPackInitData data) : Screen(ScreenNames::LEVEL_PACK), _data(data) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        return {createResourceForBack()};
    }
    void add() override;

private:
    void playNextLevel();

    LevelPackInitData _data;
};

}  // namespace game

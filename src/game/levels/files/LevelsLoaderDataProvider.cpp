#include "game/levels/files/LevelsLoaderDataProvider.h"

#include "game/app/AppData.h"

namespace game {

constexpr std::string_view LEVELS_CONFIG_KEY = "levelsConfig";

void LevelsLoaderDataProvider::read() {
    const Value* stored = appData()->sharedObject->find(LEVELS_CONFIG_KEY);
    localData = LevelsConfigVO::parseFromObject(stored ? *stored : Value());
    // One that can't be used would stop the start each time. What came with the game takes its place.
    if (!localData.isConfigValid()) localData = {};
}

void LevelsLoaderDataProvider::write() {
    appData()->sharedObject->set(LEVELS_CONFIG_KEY,
                                 localData.level_packs.empty() ? Value() : toValue(localData));
}

}  // namespace game

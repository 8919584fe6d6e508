#pragma once
#include <optional>

#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: a chest and its key, to be found along the levels.
class LevelUpManager : public Controller {
public:
    static LevelUpManager* getInstance() { return singleton<LevelUpManager>(); }

    struct Config {
        int levelsFoundKey = 4;  // from the chest to its key
    };
    std::optional<Config> config = Config();

    /// On the way to a chest, or to a key, that is on the map.
    bool isChestLevel(int /*levelNum*/) const { return false; }
    bool isKeyLevel(int /*levelNum*/) const { return false; }
    void clearProgress();
};

}  // namespace game

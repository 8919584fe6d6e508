#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Not built yet: the event in which the player builds something, level by level.
class BuildEventManager : public Object {
public:
    bool isEventLevelLaunched = false;

    struct Config {
        std::string eventClass = "decor";  // or "card"
    };
    Config config;
};

}  // namespace game

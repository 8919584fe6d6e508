#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Not built yet: the event in which the player builds something, level by level.
class BuildEventManager : public Object {
public:
    bool isEventLevelLaunched = false;
    void launchLevel() { isEventLevelLaunched = true; }
    void reserveLive() {}

    /// What the running level has brought in.
    int currencyGrabbed() const { return 0; }

    struct Config {
        std::string eventClass = "decor";  // or "card"
        std::string levelPack;
        int startCurrency = 0;
        int gameplayElement = 0, extensionMultiplier = 1;  // the kind of piece that pays, and how much
    };
    Config config;
};

}  // namespace game

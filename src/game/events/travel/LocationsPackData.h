#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Not built yet: a place of the journey, with its levels and lives.
class LocationsPackData : public Object {
public:
    explicit LocationsPackData(std::string_view locationName) : locationName(locationName) {}

    std::string locationName;  // "GRH", "JPN", …
    std::string getLevelPackName() const { return locationName; }
    /// Where this week's levels begin in the pack.
    int getLevelsOffset() const { return levelsOffset; }
    int levelsOffset = 0;
    int levelMode = 100;  // for the logs

    int reservedLives = 0;  // for the level that is played
    void reserveOneLive() { ++reservedLives; }
    /// What was reserved is gone.
    void loseLevel() { reservedLives = 0; }
};

}  // namespace game

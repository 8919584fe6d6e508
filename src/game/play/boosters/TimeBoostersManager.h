#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: boosters that are chosen before a level.
class TimeBoostersManager : public Object {
public:
    /// Reads the configuration again.
    void parseExternalConfig() {}
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"

namespace game {

/// Boosters that are chosen before a level.
class TimeBoostersManager : public Object {
public:
    /// Reads the configuration again.
    void parseExternalConfig() {}
};

}  // namespace game

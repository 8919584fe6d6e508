#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Boosters that are chosen before a level.
class TimeBoostersManager : public Object {
public:
    /// Reads the configuration again.
    void parseExternalConfig() {}
};

}  // namespace game

#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Which variants of the game's experiments the player sees.
class ABTestManager : public Object {
public:
    /// Which experiments there are.
    void setDataFromConfig(const Value&) {}
};

}  // namespace game

#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// To the end of the player's offer.
class DoubleProfitGlobalTimer : public BaseGlobalTimer {
public:
    static DoubleProfitGlobalTimer* getInstance() { return singleton<DoubleProfitGlobalTimer>(); }
};

}  // namespace game

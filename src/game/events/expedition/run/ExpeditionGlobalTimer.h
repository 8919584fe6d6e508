#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// The countdown to the end of the house in which the player is.
class ExpeditionGlobalTimer : public BaseGlobalTimer {
public:
    static ExpeditionGlobalTimer* getInstance() { return singleton<ExpeditionGlobalTimer>(); }
};

}  // namespace game

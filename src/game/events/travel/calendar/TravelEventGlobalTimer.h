#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// The countdown to the end of the place where the player is, or was last.
class TravelEventGlobalTimer : public BaseGlobalTimer {
public:
    static TravelEventGlobalTimer* getInstance() { return singleton<TravelEventGlobalTimer>(); }
};

}  // namespace game

#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// The countdown to the event's end, as it is for this player.
class BuildEventGlobalTimer : public BaseGlobalTimer {
public:
    static BuildEventGlobalTimer* getInstance() { return singleton<BuildEventGlobalTimer>(); }
};

}  // namespace game

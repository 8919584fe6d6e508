#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// Counts down to the end of the race.
class CompetitionGlobalTimer : public BaseGlobalTimer {
public:
    static CompetitionGlobalTimer* getInstance() { return singleton<CompetitionGlobalTimer>(); }
};

}  // namespace game

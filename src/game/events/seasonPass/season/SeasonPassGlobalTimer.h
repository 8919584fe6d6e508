#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// Counts down to the end of the season.
class SeasonPassGlobalTimer : public BaseGlobalTimer {
public:
    static SeasonPassGlobalTimer* getInstance() { return singleton<SeasonPassGlobalTimer>(); }
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: wins and losses of the last ten days.
class StatisticManager : public Object {
public:
    void onCommonLevelWon() {}
    void onEventLevelWon() {}
    void onCommonLevelFail() {}
    void onEventLevelFail() {}
};

}  // namespace game

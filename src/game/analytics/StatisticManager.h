#pragma once
#include "game/app/Framework.h"

namespace game {

/// Wins and losses of the last ten days.
class StatisticManager : public Object {};

}  // namespace game

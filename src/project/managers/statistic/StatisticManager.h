#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Wins and losses of the last ten days.
class StatisticManager : public Object {};

}  // namespace game

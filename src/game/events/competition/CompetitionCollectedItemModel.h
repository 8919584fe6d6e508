#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: what a level brings in for the race.
class CompetitionCollectedItemModel : public Object {
public:
    int currentCount = 0;
};

}  // namespace game

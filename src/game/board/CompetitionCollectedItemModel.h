#pragma once
#include "game/app/Framework.h"

namespace game {

/// What a level brings in for the race. Nothing in a level that doesn't count for it.
class CompetitionCollectedItemModel : public Object {
public:
    int currentCount = 0;
    int elementId = 0;  // the kind whose matches count, in a race that has one

    void collectTiles(int count) { currentCount += count; }
};

}  // namespace game

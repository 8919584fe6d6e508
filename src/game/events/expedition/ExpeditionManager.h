#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: how far the player has come on the expedition.
class ExpeditionProgressManager : public Object {
public:
    bool isEventLevelLaunched = false;
    void launchLevel() { isEventLevelLaunched = true; }
};

/// Not built yet: the event in which the player uncovers a map, cell by cell.
class ExpeditionManager : public Object {
public:
    const Ref<ExpeditionProgressManager> progressManager = make<ExpeditionProgressManager>();

    void reserveLive() {}
    std::string getLevelPackName() const { return "FrozenTreasures_LP"; }
    int iterationId = 0;  // which destination it is
};

}  // namespace game

#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: how far the player has come on the expedition.
class ExpeditionProgressManager : public Object {
public:
    bool isEventLevelLaunched = false;
};

/// Not built yet: the event in which the player uncovers a map, cell by cell.
class ExpeditionManager : public Object {
public:
    const Ref<ExpeditionProgressManager> progressManager = make<ExpeditionProgressManager>();
};

}  // namespace game

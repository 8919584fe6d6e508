#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Not built yet: offers for players who have never paid.
class StarterPacksManager : public Object {
public:
    /// Reads the configuration again.
    void setExternalConfig() {}
    /// What may be shown now, or none.
    Value getCurrentCanBeShownStarterPack() { return currentPack; }
    void registerWinLevelTrigger(bool /*spentResources*/) {}
    void registerFailLevelTrigger(bool /*spentResources*/) {}

    Value currentPack;  // with "triggerID", "group" and "isAnnounceShowedEver"
};

}  // namespace game
